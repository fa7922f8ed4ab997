/*
 * Lists the hosts under which the client can reach the server, answers its speed test and app
 * settings, and draws the site's pictures as SVG. The list of lines and the domain check both use
 * lineHosts, so a listed line is also accepted by the check, with or without its port.
 */
import { reply } from '../http'
import type { Area } from '../world'

const TEST_IMAGE = Buffer.from(
  '/9j/4AAQSkZJRgABAQEASABIAAD/2wBDAP//////////////////////////////////////////////////////////////////////' +
    '////////////////wgALCAABAAEBAREA/8QAFBABAAAAAAAAAAAAAAAAAAAAAP/aAAgBAQABPxA=',
  'base64',
)

const LOCAL_NAMES = ['localhost', '127.0.0.1']

const LOGO_KEYS = [
  'LOGO_HOME_PAGE',
  'LOGO_SPEEDTEST_PAGE',
  'LOGO_REGISTER_PAGE',
  'LOGO_LOGIN_PAGE',
  'DEFAULT_PLAYER_IMAGEHEAD',
  'KEY_FAVICON',
]

/** Each local name of the server is a line of its own. From another machine there is one line only. */
function lineHosts(host: string) {
  const { hostname } = new URL(`http://${host}`)
  if (!LOCAL_NAMES.includes(hostname)) return [host]
  return LOCAL_NAMES.map((name) => host.replace(hostname, name))
}

/** Lines and their test, the app's version, and the pictures of the site itself. */
export const lines = (): Area => ({
  open: {
    'POST /api/SpeedTest/Init/': ({ host }) => ({
      wenSiteURLSetting: { SpeedTestIntervalInMinute: 10, EnableSwitchURL: true },
      WebSiteUrlList: lineHosts(host).map((line, i) => ({
        ID: i + 1,
        WebSiteUrl: `http://${line}`,
        DisplayUrl: `线路${i + 1}`,
      })),
    }),
    'POST /api/SpeedTest/CheckDomainName/:domain': ({ host, path }) =>
      lineHosts(host).some((line) => line === path.domain || line.split(':')[0] === path.domain),
    'GET /images/speedTest.jpg': () => reply(200, TEST_IMAGE, 'image/jpeg'),
    'GET /images/speedTestfake.jpg': () => reply(404),

    'POST /api/AFK/AppInfo': () => ({ CordovaAppVersion: '', CodePushCheckEnable: false }),
    'POST /api/AFK/GetAFKConfig': () => ({
      IOSPlistPath: '/IOSDownload',
      AndroidAPPFile: 'XL.apk',
      AFKAndroidFile: 'XLAuto.apk',
      AFKiosUrl: '',
    }),

    'POST /api/Logo/GetAllLogo': () =>
      Object.fromEntries(
        LOGO_KEYS.map((key) => {
          // The path is the key in lower case and must match the routes below. The portrait and
          // the favicon have routes of their own; the four LOGO keys share the one with the :logo
          // parameter.
          const file = { FilePath: `/files/${key.toLowerCase()}.svg` }
          return [key, key === 'KEY_FAVICON' ? { PCLogo: file } : { MobileLogo: file, PCLogo: file }]
        }),
      ),
    'GET /files/default_player_imagehead.svg': () => svg(HEAD),
    'GET /files/key_favicon.svg': () => svg(STAR),
    'GET /files/:logo': () => svg(LOGO),
  },
})

/**
 * This and the drawings below are constants set after lines is defined. That works because they
 * are read only when a route runs, by which time the module has loaded.
 */
const svg = (drawing: string) => reply(200, drawing, 'image/svg+xml')

/**
 * A five-pointed star, symmetric about x = 32, the middle of the 64-wide view box.
 */
const STAR_PATH = 'M32 6l7.6 16.4 18 2.1-13.3 12.3 3.5 17.8L32 45.7 16.2 54.6l3.5-17.8L6.4 24.5l18-2.1z'
const STAR = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><path fill="#e8a33d" d="${STAR_PATH}"/></svg>`
/**
 * The white fill on the root is inherited by the star and the text; the waves switch it off and
 * use a stroke instead.
 */
const LOGO = `<svg xmlns="http://www.w3.org/2000/svg" width="112" height="48" viewBox="0 0 102 44" fill="#fff">
<g fill="none" stroke="#ff9c78" stroke-linecap="round" stroke-width="2"><path d="M4 31c4.5-2.8 9-2.8 13.5 0s9 2.8 13.5 0"/>
<path d="M9 37.5c3-1.8 6-1.8 9 0s6 1.8 9 0" opacity=".55"/></g>
<path d="M17.5 4c.9 7.8 3.4 10.4 11 11.3-7.6.9-10.1 3.5-11 11.3-.9-7.8-3.4-10.4-11-11.3 7.6-.9 10.1-3.5 11-11.3z"/>
<text x="43" y="31.5" font-family="sans-serif" font-size="27" font-weight="600" letter-spacing="2">星澜</text></svg>`
const HEAD = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><rect width="64" height="64" fill="#d9dee8"/>
<circle cx="32" cy="25" r="11" fill="#8b95a8"/><path fill="#8b95a8" d="M10 62c1-15 10-22 22-22s21 7 22 22z"/></svg>`
