/*
 * Maps the names of icons to drawings built by `outline` or `picture`, and derives the type of the
 * allowed names from the same object. `satisfies` checks each entry against `Drawing` but keeps
 * the exact keys, so a new entry extends `FieldIcon` by itself. `FieldIconComponent` takes the
 * object as its `drawings`.
 */
import { chosen, Drawing, outline, picture } from './drawing';

/** The icons of fields. They are separate, as the sign-in page has fields and shouldn't load all the other drawings. */
export const fieldDrawings = {
  arrow_down: outline(14, 8, 'M6 9l6 6l6-6'),
  bin: outline(18, 20, 'M4 7l16 0M10 11l0 6M14 11l0 6M5 7l1 12a2 2 0 0 0 2 2h8a2 2 0 0 0 2-2l1-12M9 7v-3a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1v3'),
  calendar: outline(64, 64, 'M4 7a2 2 0 0 1 2-2h12a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2h-12a2 2 0 0 1-2-2v-12M16 3v4M8 3v4M4 11h16'),
  close: outline(18, 18, 'M18 6l-12 12M6 6l12 12'),
  edit: outline(20, 20, 'M4 20h4l10.5-10.5a2.828 2.828 0 1 0-4-4l-10.5 10.5v4M13.5 6.5l4 4'),
  eye_closed: outline(
    21,
    21,
    'M10.585 10.587a2 2 0 0 0 2.829 2.828M16.681 16.673a8.717 8.717 0 0 1-4.681 1.327c-3.6 0-6.6-2-9-6c1.272-2.12 2.712-3.678 4.32-4.674m2.86-1.146a9.055 9.055 0 0 1 1.82-.18c3.6 0 6.6 2 9 6c-.666 1.11-1.379 2.067-2.138 2.87M3 3l18 18',
  ),
  eye_opened: outline(21, 21, 'M10 12a2 2 0 1 0 4 0a2 2 0 0 0-4 0M21 12c-2.4 4-5.4 6-9 6c-3.6 0-6.6-2-9-6c2.4-4 5.4-6 9-6c3.6 0 6.6 2 9 6'),
  hint: picture(20.9, 20, [
    { d: 'M3 12a9 9 0 1 0 18 0a9 9 0 1 0-18 0', stroke: chosen },
    { d: 'M10.9 8a1.1 1.1 0 1 0 2.2 0a1.1 1.1 0 1 0-2.2 0', fill: chosen },
    { d: 'M11.1 11h1.8v5.5h-1.8z', fill: chosen },
  ]),
  scan: {
    ...outline(40, 40, 'M5 12h14M3 7v-2a2 2 0 0 1 2-2h2M3 17v2a2 2 0 0 0 2 2h2M17 3h2a2 2 0 0 1 2 2v2M17 21h2a2 2 0 0 0 2-2v-2'),
    fixed: true,
  },
} satisfies Record<string, Drawing>;

/**
 * If the object were annotated as `Record<string, Drawing>` instead of using `satisfies`, this
 * would accept any string, and a misspelt name would compile.
 */
export type FieldIcon = keyof typeof fieldDrawings;
