import { observer } from "mobx-react-lite"
import { useEffect } from "react"
import { isConnected, phone } from "../phone.ts"
import { failureText } from "../session/showFailure.ts"
import { S } from "../texts/S.ts"
import { EmptyState, type EmptyStateProps } from "../ui/EmptyState.tsx"
import { Loading, type LoadingProps } from "../ui/Loading.tsx"
import type { NasList } from "./NasList.ts"

interface NothingToShowProps extends Pick<LoadingProps, "shape"> {
  listing: NasList<unknown>
  empty?: EmptyStateProps
}

/** Stands in a list without entries: still loading, failed with a way to try again, or really empty. */
export const NothingToShow = observer(function NothingToShow({ listing, shape, empty }: NothingToShowProps) {
  const { status, failure } = listing
  useEffect(() => {
    // What failed comes by itself when the phone has a connection again.
    if (failure) return phone.connectivity.onChange(() => void (isConnected() && listing.load()))
  }, [failure, listing])
  if (status === "ready") return <EmptyState text={S.noFile} {...empty} />
  if (!failure) return <Loading shape={shape} />
  const retry = { label: S.retry, onTap: () => void listing.load(), busy: status === "loading" }
  return <EmptyState picture="failure" text={failureText(failure)} action={retry} />
})
