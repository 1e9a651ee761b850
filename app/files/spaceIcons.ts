import { Lock, Person, Share, Team, type Icon } from "../ui/icons.tsx"
import type { SpaceName } from "./SpaceSpec.ts"

/** What stands for a space wherever the user chooses among them. */
export const spaceIcons: Partial<Record<SpaceName, Icon>> = { person: Person, team: Team, share: Share, private: Lock }
