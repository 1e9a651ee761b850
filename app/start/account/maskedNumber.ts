/** "100****0001": enough for the owner of a phone to know it by. */
export const maskedNumber = (phone: string) => phone.replace(/(?<=^.{3,})\d{4}/, "****")
