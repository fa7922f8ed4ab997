/** Lets the name on a tile wrap between its words instead of within one. */
export const inWords = (name = '') =>
  name.replace(/外接|TG|日工资|分红|存取|时时彩|分分彩|\d*秒彩|11选5|快3|PK10/g, '\u200b$&')
