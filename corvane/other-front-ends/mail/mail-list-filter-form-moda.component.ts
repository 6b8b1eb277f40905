/*
 * Edits a working copy of the letter filter in a modal and writes it back only on submit. The
 * opener calls initialize with its live filter and the default values; the fields are then bound
 * to the copy, and either button that closes the form emits an event of the base class. Until
 * initialize has run there is no copy, and the template shows nothing.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { MailFilterModel } from 'corvane/mail/mail-filter.model';
import { MailListFilterFormViewModel } from 'corvane/mail/mail-list-filter-form.view-model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DateRangePickerFormControlComponent } from 'corvane/other-front-ends/form-controls/date/date-range-picker-form-control.component';
import { SelectFormControlComponent } from 'corvane/other-front-ends/form-controls/select/select-form-control.component';

/** The filter for letters in one modal. On a phone the fields are above the list. */
@Component({
  selector: 'mail-list-filter-form-moda',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomButtonComponent,
    DateRangePickerFormControlComponent,
    SearchFormControlComponent,
    SelectFormControlComponent,
    StringAutocompleteInputFormControlComponent,
    TranslatePipe,
  ],
  template: `
    @if (model; as model) {
      @let fields = model.ControlsMap;
      <search-control [model]="fields.Search" [form]="model.Form" />
      <date-range-picker-control [model]="fields.DateRange" [form]="model.Form" />
      <select-control [model]="fields.Type" [form]="model.Form" />
      <string-autocomplete-input-control [model]="fields.Category" [form]="model.Form" />
      @if (showReset) {
        <app-custom-button type="link" (click)="onReset()">{{ 'Сбросить фильтр' | translate }}</app-custom-button>
      }
      <app-custom-button (click)="onSubmit()">{{ 'Применить' | translate }}</app-custom-button>
      <app-custom-button type="secondary" (click)="onCancel()">{{ 'Отмена' | translate }}</app-custom-button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }
  `,
})
export class MailListFilterFormModaComponent extends ModalBaseComponent implements OnDestroy {
  model?: MailListFilterFormViewModel;

  /**
   * The opener's own object, kept by reference so that onSubmit can write into it.
   */
  private _filter?: MailListFilterFormViewModel;
  private _defDataFilter = new MailFilterModel();

  /** Whether the filter differs from the default one, so that it can be reset. */
  get showReset(): boolean {
    return Boolean(this.model) && !this.checkDefault();
  }

  /** `filter` changes only when the user applies the form. */
  override initialize(filter: MailListFilterFormViewModel, defaultFilter: MailFilterModel): void {
    this._filter = filter;
    this._defDataFilter = defaultFilter;
    // Built from the plain values of the filter, with its types and categories as options, so
    // typing here doesn't touch the list behind the modal.
    this.model = new MailListFilterFormViewModel('Слово или фраза для поиска', filter.toModel(), filter.types, filter.categories);
  }

  ngOnDestroy(): void {
    // Ends the copy's subscriptions together with the modal, since a new copy is made for each
    // initialization.
    this.model?.unsubscribeFromChanges();
  }

  onSubmit(): void {
    // The values are written before the event is sent, so whoever listens to submit already finds
    // them in the filter.
    if (this.model) this._filter?.fromModel(this.model.toModel());
    this.submit.next(undefined);
  }

  onCancel(): void {
    // Nothing has to be undone, as the changes exist only in the copy.
    this.cancel.next(undefined);
  }

  onReset(): void {
    // Resets the copy alone and leaves the modal open; the list's filter follows only after
    // onSubmit.
    this.model?.fromModel(this._defDataFilter);
  }

  checkDefault(): boolean {
    const { DateRange = new DateRangeModel(), Search = '' } = this._defDataFilter;
    const period: DateRangeModel = this.model?.getFormValue('DateRange') ?? new DateRangeModel();
    return (this.model?.getFormValue('Search') ?? '') === Search && DateRangeModel.compareDatesRenge(period, DateRange);
  }
}
