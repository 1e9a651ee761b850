/** How the user names the NAS. */
export const AddressKind = { ipv4: 0, ipv6: 1, domain: 2 } as const
export type AddressKind = (typeof AddressKind)[keyof typeof AddressKind]
