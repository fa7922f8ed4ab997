const families = /(shiShiCai|elevenXFive|kuaiKai|kuai3|kuaiLe10|fuCai3D|p3p5|happy8|qiXingCai|lucky28)\b/

/** The plays of a lottery family come in one file, and so does what all of them are made with. */
function playFile(id: string) {
  const path = /src\/plays\/(.*)/.exec(id)?.[1]
  return path && !path.startsWith('awards') ? `plays-${families.exec(path)?.[1] ?? 'all'}` : null
}

/** Opening a game would otherwise ask for three dozen files, most of them tiny. */
export const codeSplitting = {
  includeDependenciesRecursively: false,
  groups: [{ name: playFile }, { name: 'vue', test: /node_modules\/(@vue|vue-router)/ }],
}
