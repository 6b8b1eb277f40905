/*
 * Gathers standalone components for choosing dates and periods into one NgModule, so that whoever
 * imports it can use their selectors in templates.
 */
import { NgModule } from '@angular/core';

import { CalendarInChipComponent } from 'corvane/form-controls/components/date/calendar-in-chip.component';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { CalendarWithFormComponent } from 'corvane/form-controls/components/date-range/calendar-with-form.component';
import { DateRangePickerMobileComponent } from 'corvane/form-controls/components/date-range/date-range-picker-mobile.component';

/**
 * Serves as both imports and exports, so a component added here reaches the importing modules
 * without a second edit.
 */
const parts = [CalendarInChipComponent, CalendarWithFormComponent, DateRangePickerFormControlComponent, DateRangePickerMobileComponent];

/** All components of the phone that choose a period. */
@NgModule({ imports: parts, exports: parts })
export class DateRangePickerMobileModule {}
