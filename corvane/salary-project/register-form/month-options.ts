import { Masks } from 'corvane/core/utils/masks';
import type { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';

/** A month of a year, without a day. */
export const monthOptions: FormControlOptions = {
  required: false,
  placeholder: 'мм.гг',
  disableDaysModeShort: true,
  kwMask: { mask: Masks.dateWithoutDayShortYear },
  showClearDateBtn: false,
};
