/** The CRC-16/CCITT-FALSE checksum of an ASCII text. */
export function crc16(text: string) {
  let crc = 0xffff
  for (let i = 0; i < text.length; i++) {
    const byte = text.charCodeAt(i)
    if (byte > 0xff) throw new RangeError('crc16 takes bytes only')
    crc ^= byte << 8
    // Bits leave at the top, so bit 15 decides whether the polynomial is applied; the mask keeps
    // 16 bits.
    for (let bit = 0; bit < 8; bit++) crc = (crc & 0x8000 ? (crc << 1) ^ 0x1021 : crc << 1) & 0xffff
  }
  return crc
}
