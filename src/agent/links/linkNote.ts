/** What an agent writes down about a link, for himself. */
export const NOTE_LENGTH = 128

export const noteFault = (note: string) => (note.length > NOTE_LENGTH ? '最大长度为128字符，请重新输入!' : '')
