/** The secret in the address that authenticator apps take. */
export const secretOf = (address: string) => /secret=([^&]*)/.exec(address)?.[1] ?? ''
