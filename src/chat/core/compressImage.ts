/** Larger files are compressed, in bytes. */
const LARGE = 1000 * 1024
const QUALITY = 0.6

/** Compresses large pictures. The library for it is only loaded when needed. */
export async function compressImage(file: File): Promise<Blob & { name?: string }> {
  if (file.size <= LARGE) return file
  const { default: Compressor } = await import('compressorjs')
  return new Promise((success, error) => new Compressor(file, { quality: QUALITY, success, error }))
}
