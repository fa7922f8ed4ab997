/** More bytes than these are too many for a message. */
const LARGE = 1000 * 1024
const QUALITY = 0.6

/** A large picture made smaller; the tool for it is loaded when it is needed. */
export async function compressImage(file: File): Promise<Blob & { name?: string }> {
  if (file.size <= LARGE) return file
  const { default: Compressor } = await import('compressorjs')
  return new Promise((success, error) => new Compressor(file, { quality: QUALITY, success, error }))
}
