/**
 * The drawings of the icons, with lines of one thickness on a grid of 24. They are loaded with the first page that shows an icon; the icons
 * of fields are separate, in `field-drawings.ts`.
 * Most shapes are those of Tabler Icons: see LICENSE-tabler-icons.txt.
 */
import { chosen, Drawing, outline, picture, solid } from './drawing';
import { fieldDrawings } from './field-drawings';
import { Icons } from './icons';

/**
 * The `Record` type makes a name in `Icons` without a drawing a compile error. The field icons are
 * spread first, so an entry below with the same key would replace theirs. Width and height also
 * choose the visible part of the grid: `arrow_left`, 12 by 22, gets the view "6 1 12 22", so its
 * path must lie inside that window, while `lumerant`, 42 by 42, shows the whole grid enlarged.
 * Shapes that don't fit the grid need their own view: `route` reaches x = 37 and would be cut at
 * 24. Parts painted with `chosen` follow the page's colour; the others keep theirs.
 */
export const drawings: Record<Icons, Drawing> = {
  ...fieldDrawings,

  // Payments
  rub: outline(24, 24, 'M3 12a9 9 0 1 0 18 0a9 9 0 1 0-18 0M10 17V7h3.2a3 3 0 0 1 0 6H8.4M8.4 15.2h4.6'),
  person: outline(24, 24, 'M8 7a4 4 0 1 0 8 0a4 4 0 0 0-8 0M6 21v-2a4 4 0 0 1 4-4h4a4 4 0 0 1 4 4v2'),
  company: outline(24, 24, 'M3 21l18 0M9 8l1 0M9 12l1 0M9 16l1 0M14 8l1 0M14 12l1 0M14 16l1 0M5 21v-16a2 2 0 0 1 2-2h10a2 2 0 0 1 2 2v16'),
  budget: outline(24, 24, 'M3 21l18 0M3 10l18 0M5 6l7-3l7 3M4 10l0 11M20 10l0 11M8 14l0 3M12 14l0 3M16 14l0 3'),
  usd: outline(
    24,
    24,
    'M3 12a9 9 0 1 0 18 0a9 9 0 1 0-18 0M14.8 9a2 2 0 0 0-1.8-1h-2a2 2 0 1 0 0 4h2a2 2 0 1 1 0 4h-2a2 2 0 0 1-1.8-1M12 7v10',
  ),
  between: outline(24, 24, 'M20 10h-16l5.5-6M4 14h16l-5.5 6'),
  card_b2c_transfer: outline(
    24,
    24,
    'M12 19h-6a3 3 0 0 1-3-3v-8a3 3 0 0 1 3-3h12a3 3 0 0 1 3 3v4.5M3 10h18M16 19h6M19 16l3 3l-3 3M7.005 15h.005M11 15h2',
  ),
  regular: outline(
    24,
    24,
    'M12.5 21h-6.5a2 2 0 0 1-2-2v-12a2 2 0 0 1 2-2h12a2 2 0 0 1 2 2v3M16 3v4M8 3v4M4 11h12M20 14l2 2h-3M20 18l2-2M19 16a3 3 0 1 0 2 5.236',
  ),
  onec: outline(24, 24, 'M14 3v4a1 1 0 0 0 1 1h4M5 13v-8a2 2 0 0 1 2-2h7l5 5v11a2 2 0 0 1-2 2h-5.5m-9.5-2h7m-3-3l3 3l-3 3'),
  template: outline(
    24,
    24,
    'M4 5a1 1 0 0 1 1-1h14a1 1 0 0 1 1 1v2a1 1 0 0 1-1 1h-14a1 1 0 0 1-1-1l0-2M4 13a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1v6a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1l0-6M14 12l6 0M14 16l6 0M14 20l6 0',
  ),

  // Sections
  exchange: outline(
    24,
    24,
    'M3 18a2 2 0 1 0 4 0a2 2 0 1 0-4 0M17 6a2 2 0 1 0 4 0a2 2 0 1 0-4 0M19 8v5a5 5 0 0 1-5 5h-3l3-3m0 6l-3-3M5 16v-5a5 5 0 0 1 5-5h3l-3-3m0 6l3-3',
  ),
  control: outline(
    24,
    24,
    'M20.876 10.51a9 9 0 1 0-7.839 10.43M3.6 9h16.8M3.6 15h9.9M11.5 3a17 17 0 0 0 0 18M12.5 3a16.986 16.986 0 0 1 2.578 9.02M21 15h-2.5a1.5 1.5 0 0 0 0 3h1a1.5 1.5 0 0 1 0 3h-2.5M19 21v1m0-8v1',
  ),
  salary: outline(
    24,
    24,
    'M10 13a2 2 0 1 0 4 0a2 2 0 0 0-4 0M8 21v-1a2 2 0 0 1 2-2h4a2 2 0 0 1 2 2v1M15 5a2 2 0 1 0 4 0a2 2 0 0 0-4 0M17 10h2a2 2 0 0 1 2 2v1M5 5a2 2 0 1 0 4 0a2 2 0 0 0-4 0M3 13v-1a2 2 0 0 1 2-2h2',
  ),
  cash: outline(
    24,
    24,
    'M7 15h-3a1 1 0 0 1-1-1v-8a1 1 0 0 1 1-1h12a1 1 0 0 1 1 1v3M7 10a1 1 0 0 1 1-1h12a1 1 0 0 1 1 1v8a1 1 0 0 1-1 1h-12a1 1 0 0 1-1-1l0-8M12 14a2 2 0 1 0 4 0a2 2 0 0 0-4 0',
  ),
  credit: outline(
    24,
    24,
    'M9 14c0 1.657 2.686 3 6 3s6-1.343 6-3s-2.686-3-6-3s-6 1.343-6 3zM9 14v4c0 1.656 2.686 3 6 3s6-1.344 6-3v-4M3 6c0 1.072 1.144 2.062 3 2.598s4.144.536 6 0s3-1.526 3-2.598s-1.144-2.062-3-2.598s-4.144-.536-6 0S3 4.928 3 6zM3 6v10c0 .888.772 1.45 2 2M3 11c0 .888.772 1.45 2 2',
  ),
  presents: outline(
    23,
    24,
    'M3 9a1 1 0 0 1 1-1h16a1 1 0 0 1 1 1v2a1 1 0 0 1-1 1h-16a1 1 0 0 1-1-1l0-2M12 8l0 13M19 12v7a2 2 0 0 1-2 2h-10a2 2 0 0 1-2-2v-7M7.5 8a2.5 2.5 0 0 1 0-5a4.8 8 0 0 1 4.5 5a4.8 8 0 0 1 4.5-5a2.5 2.5 0 0 1 0 5',
  ),
  settings: outline(
    23,
    24,
    'M10.325 4.317c.426-1.756 2.924-1.756 3.35 0a1.724 1.724 0 0 0 2.573 1.066c1.543-.94 3.31 .826 2.37 2.37a1.724 1.724 0 0 0 1.065 2.572c1.756 .426 1.756 2.924 0 3.35a1.724 1.724 0 0 0-1.066 2.573c.94 1.543-.826 3.31-2.37 2.37a1.724 1.724 0 0 0-2.572 1.065c-.426 1.756-2.924 1.756-3.35 0a1.724 1.724 0 0 0-2.573-1.066c-1.543 .94-3.31-.826-2.37-2.37a1.724 1.724 0 0 0-1.065-2.572c-1.756-.426-1.756-2.924 0-3.35a1.724 1.724 0 0 0 1.066-2.573c-.94-1.543 .826-3.31 2.37-2.37c1 .608 2.296 .07 2.572-1.065M9 12a3 3 0 1 0 6 0a3 3 0 0 0-6 0',
  ),
  tariff: outline(
    22,
    24,
    'M6.5 7.5a1 1 0 1 0 2 0a1 1 0 1 0-2 0M3 6v5.172a2 2 0 0 0 .586 1.414l7.71 7.71a2.41 2.41 0 0 0 3.408 0l5.592-5.592a2.41 2.41 0 0 0 0-3.408l-7.71-7.71a2 2 0 0 0-1.414-.586h-5.172a3 3 0 0 0-3 3',
  ),
  contact: outline(24, 21, 'M5 4h4l2 5l-2.5 1.5a11 11 0 0 0 5 5l1.5-2.5l5 2v4a2 2 0 0 1-2 2a16 16 0 0 1-15-15a2 2 0 0 1 2-2'),
  atms: outline(20, 24, 'M9 11a3 3 0 1 0 6 0a3 3 0 0 0-6 0M17.657 16.657l-4.243 4.243a2 2 0 0 1-2.827 0l-4.244-4.243a8 8 0 1 1 11.314 0'),
  client: outline(
    24,
    22,
    'M3 9a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2h-14a2 2 0 0 1-2-2l0-9M8 7v-2a2 2 0 0 1 2-2h4a2 2 0 0 1 2 2v2M12 12l0 .01M3 13a20 20 0 0 0 18 0',
  ),
  lumerant: outline(
    42,
    42,
    'M3 12a9 9 0 1 0 18 0a9 9 0 1 0-18 0M12 7.5c.6 2.9 1.6 3.9 4.5 4.5c-2.9.6-3.9 1.6-4.5 4.5c-.6-2.9-1.6-3.9-4.5-4.5c2.9-.6 3.9-1.6 4.5-4.5z',
  ),
  home: outline(24, 24, 'M5 12l-2 0l9-9l9 9l-2 0M5 12v7a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2v-7M9 21v-6a2 2 0 0 1 2-2h2a2 2 0 0 1 2 2v6'),
  history: outline(24, 24, 'M3 12a9 9 0 1 0 18 0a9 9 0 1 0-18 0M12 7v5l3 3'),
  create: outline(24, 24, 'M3 12a9 9 0 1 0 18 0a9 9 0 1 0-18 0M9 12h6M12 9v6'),
  orders: outline(
    24,
    24,
    'M9 5h-2a2 2 0 0 0-2 2v12a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2v-12a2 2 0 0 0-2-2h-2M9 5a2 2 0 0 1 2-2h2a2 2 0 0 1 2 2a2 2 0 0 1-2 2h-2a2 2 0 0 1-2-2M9 12h.01M13 12h2M9 16h.01M13 16h2',
  ),
  chat: outline(24, 24, 'M8 9h8M8 13h6M18 4a3 3 0 0 1 3 3v8a3 3 0 0 1-3 3h-5l-5 3v-3h-2a3 3 0 0 1-3-3v-8a3 3 0 0 1 3-3z'),
  other: outline(
    24,
    24,
    'M4 5a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1zM14 5a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1zM4 15a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1zM14 15a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1z',
  ),

  // Actions
  arrow_left: { width: 12, height: 22, stroke: chosen, shapes: [{ d: 'M17 2L7 12l10 10' }] },
  arrow_up: outline(14, 8, 'M6 15l6-6l6 6'),
  search: outline(21, 20, 'M3 10a7 7 0 1 0 14 0a7 7 0 1 0-14 0M21 21l-6-6'),
  plus: outline(19, 19, 'M12 5l0 14M5 12l14 0'),
  share: outline(28, 28, 'M8 9h-1a2 2 0 0 0-2 2v8a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2v-8a2 2 0 0 0-2-2h-1M12 14v-11M9 6l3-3l3 3'),
  download: outline(28, 28, 'M4 17v2a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2v-2M7 11l5 5l5-5M12 4l0 12'),
  copy: outline(
    28,
    28,
    'M7 9.667a2.667 2.667 0 0 1 2.667-2.667h8.666a2.667 2.667 0 0 1 2.667 2.667v8.666a2.667 2.667 0 0 1-2.667 2.667h-8.666a2.667 2.667 0 0 1-2.667-2.667l0-8.666M4.012 16.737a2.005 2.005 0 0 1-1.012-1.737v-10c0-1.1 .9-2 2-2h10c.75 0 1.158 .385 1.5 1',
  ),
  filter: outline(
    28,
    28,
    'M12 6a2 2 0 1 0 4 0a2 2 0 1 0-4 0M4 6l8 0M16 6l4 0M6 12a2 2 0 1 0 4 0a2 2 0 1 0-4 0M4 12l2 0M10 12l10 0M15 18a2 2 0 1 0 4 0a2 2 0 1 0-4 0M4 18l11 0M19 18l1 0',
  ),
  more: solid(
    21,
    21,
    'M4 12a1.75 1.75 0 1 0 3.5 0a1.75 1.75 0 1 0-3.5 0M10.25 12a1.75 1.75 0 1 0 3.5 0a1.75 1.75 0 1 0-3.5 0M16.5 12a1.75 1.75 0 1 0 3.5 0a1.75 1.75 0 1 0-3.5 0',
  ),
  sort: {
    width: 24,
    height: 24,
    fill: chosen,
    shapes: [
      { d: 'M12 3.5l4.5 6h-9z', fill: chosen },
      { d: 'M12 20.5l4.5-6h-9z', fill: chosen },
    ],
  },
  drag: { ...solid(25, 8, 'M2 1h21a1 1 0 0 1 0 2H2a1 1 0 0 1 0-2zM2 5h21a1 1 0 0 1 0 2H2a1 1 0 0 1 0-2z'), view: '0 0 25 8' },
  flash: { width: 40, height: 40, fixed: true, fill: chosen, shapes: [{ d: 'M13.5 2.5v7.5h6L10.5 21.5V14h-6z' }] },
  add: picture(40, 40, [
    { d: 'M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0', stroke: chosen },
    { d: 'M12 7v10M7 12h10', stroke: 'var(--brand)' },
  ]),

  // Marks
  info: outline(24, 24, 'M3 12a9 9 0 1 0 18 0a9 9 0 1 0-18 0M12 9h.01M11 12h1v4h1'),
  favorite: outline(24, 24, 'M12 17.75l-6.172 3.245l1.179-6.873l-5-4.867l6.9-1l3.086-6.253l3.086 6.253l6.9 1l-5 4.867l1.179 6.873z'),
  notification: outline(
    24,
    24,
    'M10 5a2 2 0 1 1 4 0a7 7 0 0 1 4 6v3a4 4 0 0 0 2 3h-16a4 4 0 0 0 2-3v-3a7 7 0 0 1 4-6M9 17v1a3 3 0 0 0 6 0v-1',
  ),
  question: outline(21, 21, 'M3 12a9 9 0 1 0 18 0a9 9 0 1 0-18 0M12 17v.01M12 13.5a1.5 1.5 0 0 1 1-1.5a2.6 2.6 0 1 0-3-4'),
  phone: outline(20, 20, 'M5 4h4l2 5l-2.5 1.5a11 11 0 0 0 5 5l1.5-2.5l5 2v4a2 2 0 0 1-2 2a16 16 0 0 1-15-15a2 2 0 0 1 2-2'),
  mail: outline(20, 20, 'M3 7a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2h-14a2 2 0 0 1-2-2zM3 7l9 6l9-6'),
  location: outline(
    20,
    20,
    'M9 11a3 3 0 1 0 6 0a3 3 0 0 0-6 0M17.657 16.657l-4.243 4.243a2 2 0 0 1-2.827 0l-4.244-4.243a8 8 0 1 1 11.314 0',
  ),
  pinned: solid(
    19,
    19,
    'M16 3a1 1 0 0 1 .117 1.993l-.117 .007v4.764l1.894 3.789a1 1 0 0 1 .1 .331l.006 .116v2a1 1 0 0 1-.883 .993l-.117 .007h-4v4a1 1 0 0 1-1.993 .117l-.007-.117v-4h-4a1 1 0 0 1-.993-.883l-.007-.117v-2a1 1 0 0 1 .06-.34l.046-.107l1.894-3.791v-4.762a1 1 0 0 1-.117-1.993l.117-.007h8z',
  ),
  shield: outline(32, 32, 'M12 3a12 12 0 0 0 8.5 3a12 12 0 0 1-8.5 15a12 12 0 0 1-8.5-15a12 12 0 0 0 8.5-3M9 12l2 2l4-4'),
  lock: outline(
    70,
    70,
    'M5 13a2 2 0 0 1 2-2h10a2 2 0 0 1 2 2v6a2 2 0 0 1-2 2h-10a2 2 0 0 1-2-2zM11 16a1 1 0 1 0 2 0a1 1 0 0 0-2 0M8 11v-4a4 4 0 1 1 8 0v4',
  ),
  fingerprint: outline(
    70,
    70,
    'M18.9 7a8 8 0 0 1 1.1 5v1a6 6 0 0 0 .8 3M8 11a4 4 0 0 1 8 0v1a10 10 0 0 0 2 6M12 11v2a14 14 0 0 0 2.5 8M8 15a18 18 0 0 0 1.8 6M4.9 19a22 22 0 0 1-.9-7v-1a8 8 0 0 1 12-6.95',
  ),
  qr: outline(
    42,
    42,
    'M4 5a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1zM14 5a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1zM4 15a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1zM7 7v.01M17 7v.01M7 17v.01M14 14h3M20 14v.01M14 14v3M14 20h3M17 17h3M20 17v3',
  ),
  accepted: picture(32, 32, [
    { d: 'M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0', fill: 'var(--accent-dark)' },
    { d: 'M8 12.3l2.8 2.7L16 9.5', stroke: 'var(--surface)' },
  ]),
  declined: picture(32, 32, [
    { d: 'M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0', fill: 'var(--danger)' },
    { d: 'M9 9l6 6M15 9l-6 6', stroke: 'var(--surface)' },
  ]),
  warning: picture(30, 30, [
    {
      d: 'M12 1.67c.955 0 1.845 .467 2.39 1.247l.105 .16l8.114 13.548a2.914 2.914 0 0 1-2.307 4.363l-.195 .008h-16.225a2.914 2.914 0 0 1-2.582-4.2l.099-.185l8.11-13.538a2.914 2.914 0 0 1 2.491-1.403zm.01 13.33l-.127 .007a1 1 0 0 0 0 1.986l.117 .007l.127-.007a1 1 0 0 0 0-1.986l-.117-.007zm-.01-7a1 1 0 0 0-.993 .883l-.007 .117v4l.007 .117a1 1 0 0 0 1.986 0l.007-.117v-4l-.007-.117a1 1 0 0 0-.993-.883z',
      fill: 'var(--amber)',
    },
  ]),
  dot: { width: 8, height: 8, fixed: true, shapes: [{ d: 'M8 12a4 4 0 1 0 8 0a4 4 0 1 0-8 0', fill: 'var(--danger)' }] },

  // Pictures above a text
  documents: outline(
    64,
    64,
    'M14 3v4a1 1 0 0 0 1 1h4M17 21h-10a2 2 0 0 1-2-2v-14a2 2 0 0 1 2-2h7l5 5v11a2 2 0 0 1-2 2M9 9l1 0M9 13l6 0M9 17l6 0',
  ),
  letters: outline(64, 64, 'M3 7a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2h-14a2 2 0 0 1-2-2v-10M3 7l9 6l9-6'),
  contragents: outline(
    64,
    64,
    'M20 6v12a2 2 0 0 1-2 2h-10a2 2 0 0 1-2-2v-12a2 2 0 0 1 2-2h10a2 2 0 0 1 2 2M10 16h6M11 11a2 2 0 1 0 4 0a2 2 0 1 0-4 0M4 8h3M4 12h3M4 16h3',
  ),
  templates: outline(64, 64, 'M15 10v11l-5-3l-5 3v-11a3 3 0 0 1 3-3h4a3 3 0 0 1 3 3M11 3h5a3 3 0 0 1 3 3v11'),
  cards: outline(64, 64, 'M3 8a3 3 0 0 1 3-3h12a3 3 0 0 1 3 3v8a3 3 0 0 1-3 3h-12a3 3 0 0 1-3-3l0-8M3 10l18 0M7 15l.01 0M11 15l2 0'),
  attachments: outline(64, 64, 'M15 7l-6.5 6.5a1.5 1.5 0 0 0 3 3l6.5-6.5a3 3 0 0 0-6-6l-6.5 6.5a4.5 4.5 0 0 0 9 9l6.5-6.5'),
  success: picture(64, 64, [
    { d: 'M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0', fill: 'var(--accent-soft)' },
    { d: 'M7.5 12.3l3.2 3.1L16.6 9', stroke: 'var(--accent-dark)' },
  ]),
  error: picture(64, 64, [
    { d: 'M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0', fill: 'var(--danger-soft)' },
    { d: 'M8.5 8.5l7 7M15.5 8.5l-7 7', stroke: 'var(--danger)' },
  ]),
  waiting: picture(64, 64, [
    { d: 'M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0', fill: 'var(--brand-soft)' },
    { d: 'M12 6.5V12l3.5 2', stroke: chosen },
  ]),
  refresh: outline(24, 24, 'M20 11a8.1 8.1 0 0 0-15.5-2M4 5v4h4M4 13a8.1 8.1 0 0 0 15.5 2M20 19v-4h-4'),
  update: picture(64, 64, [
    { d: 'M6 5a2 2 0 0 1 2-2h8a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2h-8a2 2 0 0 1-2-2v-14', stroke: chosen },
    { d: 'M12 8v6M9.5 11.5L12 14l2.5-2.5', stroke: chosen },
    { d: 'M10.5 18h3', stroke: 'var(--accent)' },
  ]),
  support: picture(
    49,
    48,
    [
      { d: 'M10.2 22a1.3 1.3 0 1 0 2.6 0a1.3 1.3 0 1 0-2.6 0', fill: chosen },
      { d: 'M4 14v-3a8 8 0 1 1 16 0v3M18 19c0 1.657-2.686 3-6 3', stroke: chosen },
      { d: 'M4 14a2 2 0 0 1 2-2h1a2 2 0 0 1 2 2v3a2 2 0 0 1-2 2h-1a2 2 0 0 1-2-2v-3', stroke: chosen },
      { d: 'M15 14a2 2 0 0 1 2-2h1a2 2 0 0 1 2 2v3a2 2 0 0 1-2 2h-1a2 2 0 0 1-2-2v-3', stroke: chosen },
    ],
    '0 0 24 24',
  ),
  list: picture(40, 40, [
    { d: 'M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0', stroke: chosen },
    { d: 'M7.5 8.5h.01', stroke: chosen },
    { d: 'M10.5 8.5h6', stroke: chosen },
    { d: 'M7.5 12h.01', stroke: chosen },
    { d: 'M10.5 12h6', stroke: chosen },
    { d: 'M7.5 15.5h9', stroke: chosen },
  ]),
  card: picture(42, 42, [
    { d: 'M2 7a3 3 0 0 1 3-3h14a3 3 0 0 1 3 3v10a3 3 0 0 1-3 3H5a3 3 0 0 1-3-3z', fill: 'var(--brand-soft)' },
    { d: 'M2 8h20v3H2z', fill: chosen },
    { d: 'M5 14h4v2.5H5z', fill: 'var(--amber)' },
    { d: 'M14 14.5h5v1.5h-5z', fill: 'var(--brand-light)' },
  ]),
  cashback: picture(42, 42, [
    { d: 'M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0', fill: 'var(--amber-soft)' },
    {
      d: 'M16 8l-8 8M8 8.5a1.2 1.2 0 1 0 2.4 0a1.2 1.2 0 1 0-2.4 0M13.6 15.5a1.2 1.2 0 1 0 2.4 0a1.2 1.2 0 1 0-2.4 0',
      stroke: 'var(--amber-dark)',
    },
  ]),
  route: picture(
    39,
    16,
    [
      { d: 'M8 8h23', stroke: chosen },
      { d: 'M2 8a3 3 0 1 0 6 0a3 3 0 1 0-6 0', fill: chosen },
      { d: 'M31 8a3 3 0 1 0 6 0a3 3 0 1 0-6 0', fill: chosen },
    ],
    '0 0 39 16',
  ),

  // Files
  file_pdf: picture(24, 24, [
    {
      d: 'M14 3v4a1 1 0 0 0 1 1h4M17 21H7a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h7l5 5v11a2 2 0 0 1-2 2M9 17v-5h1.8a1.5 1.5 0 0 1 0 3H9',
      stroke: 'var(--danger)',
    },
  ]),
  file_doc: picture(24, 24, [
    {
      d: 'M14 3v4a1 1 0 0 0 1 1h4M17 21H7a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h7l5 5v11a2 2 0 0 1-2 2M9 12h6M9 15h6M9 18h3',
      stroke: 'var(--brand-light)',
    },
  ]),
  file_xls: picture(24, 24, [
    {
      d: 'M14 3v4a1 1 0 0 0 1 1h4M17 21H7a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h7l5 5v11a2 2 0 0 1-2 2M9 12h6v5H9zM9 14.5h6M12 12v5',
      stroke: 'var(--accent-dark)',
    },
  ]),
  file_image: picture(24, 24, [
    {
      d: 'M14 3v4a1 1 0 0 0 1 1h4M17 21H7a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h7l5 5v11a2 2 0 0 1-2 2M8 18l2.5-3.5l2 2l1.5-2l2 3.5M10 11h.01',
      stroke: 'var(--amber-dark)',
    },
  ]),
  file_archive: picture(24, 24, [
    {
      d: 'M14 3v4a1 1 0 0 0 1 1h4M17 21H7a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h7l5 5v11a2 2 0 0 1-2 2M11 5h.01M11 8h.01M11 11h.01M10 14h2v3h-2z',
      stroke: 'var(--text-muted)',
    },
  ]),

  // Brands
  logo: picture(28, 28, [
    { d: 'M7 2h10a5 5 0 0 1 5 5v10a5 5 0 0 1-5 5H7a5 5 0 0 1-5-5V7a5 5 0 0 1 5-5z', fill: 'var(--brand)' },
    { d: 'M7.5 8l4.5 8.5L16.5 8', stroke: 'var(--surface)' },
  ]),
  sbp: picture(32, 32, [
    { d: 'M2.5 5h3.6l4.9 7l-4.9 7H2.5l4.9-7z', fill: 'var(--brand)' },
    { d: 'M7.8 5h3.6l4.9 7l-4.9 7H7.8l4.9-7z', fill: 'var(--accent)' },
    { d: 'M13 5h3.6l4.9 7l-4.9 7H13l4.9-7z', fill: 'var(--amber)' },
  ]),
  sbp_error: picture(
    99,
    50,
    [
      { d: 'M3 9h9l12 16l-12 16H3l12-16z', fill: 'var(--brand)' },
      { d: 'M16 9h9l12 16l-12 16H16l12-16z', fill: 'var(--accent)' },
      { d: 'M29 9h9l12 16l-12 16H29l12-16z', fill: 'var(--amber)' },
      { d: 'M60 25a16 16 0 1 0 32 0a16 16 0 1 0-32 0', fill: 'var(--danger-soft)' },
      { d: 'M70 19l12 12M82 19l-12 12', stroke: 'var(--danger)' },
    ],
    '0 0 99 50',
  ),
};
