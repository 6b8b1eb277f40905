import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DateRangePickerModalComponent } from './date-range-picker-modal.component';

type Settings = Partial<Pick<DateRangePickerModalComponent, 'minDate' | 'maxDate' | 'ranges' | 'maxPeriodLength' | 'hideCustomRange'>>;

/** Lets the user choose a period in a modal. When they close it without a choice, `onChoose` isn't called. */
export function choosePeriod(
  modalService: IModalService,
  period: DateRangeModel | null | undefined,
  settings: Settings,
  onChoose: (period: DateRangeModel) => void,
): void {
  const container = modalService.showModal(DateRangePickerModalComponent);
  const close = () => container.close();
  Object.assign(container.InnerComponent.instance, settings, { period, dateRangeChanged: onChoose, apply: close, close });
  void container.open();
}
