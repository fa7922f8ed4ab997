/** Reads the secret from the address for authenticator apps. */
export const secretOf = (address: string) => /secret=([^&]*)/.exec(address)?.[1] ?? ''
