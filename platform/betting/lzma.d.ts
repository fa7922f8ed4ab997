declare module 'lzma' {
  export function compress(text: string, level: number): number[]
  /** Gives the text, or the bytes when they are no text. */
  export function decompress(bytes: Uint8Array): string | number[]
}
