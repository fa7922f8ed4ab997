import { type ComponentPublicInstance, onMounted, onUnmounted, ref, type ShallowRef } from 'vue'

/** How far below the fixed bars a section may start to be the one that is read. */
const NEAR = 80

/** Scrolls to the sections of a list, the children of its element, and tells which one the player is at. */
export function useSectionScroll(list: Readonly<ShallowRef<ComponentPublicInstance | null>>) {
  const currentSection = ref(0)

  /** How far each section starts below the fixed bars, which the page keeps clear of by its padding. */
  function distances() {
    const element: Element | undefined = list.value?.$el
    const page = element?.closest('.autocontent')
    if (!element || !page) return []
    const bars = Number.parseFloat(getComputedStyle(page).paddingTop)
    return Array.from(element.children, (section) => section.getBoundingClientRect().top - bars)
  }

  function follow() {
    const { scrollHeight } = document.documentElement
    const sections = distances()
    const isAtEnd = window.scrollY > 0 && window.scrollY + window.innerHeight >= scrollHeight - 1
    const reached = isAtEnd ? sections.length : sections.filter((distance) => distance < NEAR).length
    currentSection.value = Math.max(0, reached - 1)
  }

  function scrollToSection(section: number) {
    window.scrollBy(0, (distances()[section] ?? 0) - 8)
  }

  onMounted(() => window.addEventListener('scroll', follow, { passive: true }))
  onUnmounted(() => window.removeEventListener('scroll', follow))

  return { currentSection, scrollToSection }
}
