/*
 * Shows a payment purpose field with a dictionary behind it and an address field, both fed by
 * replacements for the services they would inject. An edit or delete travels through change(),
 * which waits, stores a new array and then signals the change, so the next getPaymentPurpose()
 * subscription gets the updated list. The replacements are provided on the component, so a new
 * instance of the page starts again from the initial purposes.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BehaviorSubject, defer, delay, of, tap } from 'rxjs';

import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { PaymentPurposeModel } from 'corvane/dictionary/payment-purpose/payment-purpose.model';
import { DescriptionActionService } from 'corvane/dictionary/services/description-action.service';
import { AddressSuggestionService } from 'corvane/form-controls/components/autocomplete/address-suggestion.service';
import { AppDescriptionActionService } from 'corvane/form-controls/components/autocomplete/app-description-action.service';
import { AutocompleteInputDaDataControlMobileComponent } from 'corvane/form-controls/components/autocomplete/autocomplete-input-da-data-control-mobile.component';
import { StringAutocompleteWithDictionaryFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-with-dictionary-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { AutocompleteInputDaDataFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-da-data-form-control.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { DevStateComponent } from '../dev-state.component';

/** Keeps the company's list in memory, as this page has no session. */
class PurposesInMemory {
  /**
   * Subscribers get false at once and true after each edit or delete. The value is not put back to
   * false, and BehaviorSubject does not drop equal values, so a second change emits true again.
   */
  readonly _isDictionaryListChange$ = new BehaviorSubject(false);
  /**
   * Ids are the array positions 0, 1 and 2, so 0 is a real id here. They are not renumbered after
   * a delete.
   */
  private _list = ['Оплата по договору поставки № 18 за канцелярские товары', 'Арендная плата за офис', 'Оплата услуг связи по счёту'].map(
    (purpose, id) => new PaymentPurposeModel({ id, purpose }, 'purpose'),
  );

  /**
   * defer reads _list at subscription, so an observable kept by a caller still gives the current
   * array. With a plain of(this._list) it would keep the array from the time of the call.
   */
  getPaymentPurpose = () => defer(() => of(this._list));
  /**
   * Matching is by Id, so the edited model takes its predecessor's position. An unknown Id leaves
   * the items as they were but still reports success.
   */
  editPurpose = (model: PaymentPurposeModel) => this.change(this._list.map((item) => (item.Id === model.Id ? model : item)));
  deletePurpose = (model: PaymentPurposeModel) => this.change(this._list.filter((item) => item.Id !== model.Id));

  /**
   * Nothing is stored until the caller subscribes, since both the write and the signal sit in tap,
   * 500 ms later.
   */
  private change(list: PaymentPurposeModel[]) {
    return of(new OperationFunctionResultModel().success()).pipe(
      delay(500),
      tap(() => {
        // Must come before the signal: next() calls subscribers synchronously, and one that reads
        // the list again right away would otherwise get the old array.
        this._list = list;
        this._isDictionaryListChange$.next(true);
      }),
    );
  }
}

const streets = ['ул Тверская', 'ул Новый Арбат', 'Ленинский пр-кт'];
const addresses = {
  // Takes no query, so whatever is typed gives the same three suggestions, such as "г Москва, ул
  // Тверская" with postal code 101000. The 300 ms delay keeps the answer asynchronous.
  find: () => of(streets.map((street) => ({ value: `г Москва, ${street}`, data: { street, postal_code: '101000' } }))).pipe(delay(300)),
};

@Component({
  selector: 'dictionary-fields-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AutocompleteInputDaDataControlMobileComponent,
    DevStateComponent,
    KwFormGroupMobileComponent,
    StringAutocompleteWithDictionaryFormControlComponent,
  ],
  providers: [
    { provide: DictionaryService, useClass: PurposesInMemory },
    { provide: DescriptionActionService, useClass: AppDescriptionActionService },
    { provide: AddressSuggestionService, useValue: addresses },
  ],
  template: `
    <dev-state name="Справочник компании и адреса">
      <kw-form-group isFirst>
        <string-autocomplete-with-dictionary-control
          [model]="purpose"
          [withDictionaryModeConfig]="{ withEditAction: true, withDeleteAction: true }"
        />
        <autocomplete-input-dadata-control-mobile [model]="address" />
      </kw-form-group>
    </dev-state>
  `,
})
export class DictionaryFieldsShowcaseComponent {
  protected readonly purpose = new AutocompleteInputFormControlViewModel('Purpose', '', [], {
    label: 'Назначение платежа',
    allowInput: true,
    textarea: true,
    highlightSearch: true,
    maxLength: 210,
  });
  protected readonly address = new AutocompleteInputDaDataFormControlViewModel('Address', null, [], {
    label: 'Адрес доставки',
    useAdressWithPostIndex: true,
  });
}
