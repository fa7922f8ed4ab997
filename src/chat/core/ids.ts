/** Builds a room id from a `serverRoomType` and the id of the room's owner. */
export function getRoomId(serverRoomType: number, id: string) {
  return `${serverRoomType}_${id}`
}

/** Creates a random UUID, as older phones lack `crypto.randomUUID`. */
export function getUuidv4() {
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  const digits = Array.from(bytes, (byte, i) => {
    const marked = i === 6 ? (byte & 0x0f) | 0x40 : i === 8 ? (byte & 0x3f) | 0x80 : byte
    return marked.toString(16).padStart(2, '0')
  }).join('')
  return digits.replace(/(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}
