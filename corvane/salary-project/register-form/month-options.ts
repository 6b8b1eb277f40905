import { Masks } from 'corvane/core/utils/masks';
import type { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';

/** For a date field that only asks for a month. */
export const monthOptions: FormControlOptions = {
  required: false,
  placeholder: 'мм.гг',
  disableDaysModeShort: true,
  kwMask: { mask: Masks.dateWithoutDayShortYear },
  showClearDateBtn: false,
};
