/*
 * Shows three enquiry forms, each for its own enquiry type with a delivery type already chosen.
 * All the view models are built by create() from one shared data object and a stub that knows only
 * the fee, and each form's Title names its block.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { of } from 'rxjs';

import { EnquiryDeliveryType, EnquiryType } from 'corvane/claims/enquiry/data/enquiry.enums';
import { EnquiryService } from 'corvane/claims/enquiry/enquiry.service';
import { EnquiryFormData, EnquiryViewModel } from 'corvane/claims/enquiry/enquiry.view-model';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryEnquiryTypeModel } from 'corvane/dictionary/dictionary-enquiry-type.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { EnquiryFormComponent } from 'src/app.mobile/pages/cabinet/enquiry/enquiry-form.component';
import { DevStateComponent } from '../dev-state.component';

const { Electronic, PaperAtOffice, PaperDelivery } = EnquiryDeliveryType;
/**
 * The cast lets a partial literal through the constructor's type check, so the compiler will not
 * report a missing or misspelt property here.
 */
const account = (id: string, number: string) =>
  new AccountModel({ id, number, currency: 'RUB', balance: '1250000.50', title: 'Расчётный счёт', type: '0' } as never);

/**
 * Enquiry types are taken from the enum, so a new member appears by itself. This relies on string
 * values: a numeric enum would also list its reverse mappings.
 */
const data: EnquiryFormData = {
  accounts: [account('1', '40702810500000001234'), account('2', '40702810500000005678')],
  closedAccounts: [account('3', '40702810500000009999')],
  enquiryTypes: Object.entries(EnquiryType).map(
    ([name, code]) => new DictionaryEnquiryTypeModel({ code, name, delivery: '1,2,4', unloadCft: 'true' }),
  ),
  deliveryTypes: [Electronic, PaperAtOffice, PaperDelivery].map((code) => new DictionaryBaseModel({ code, name: code })),
  deliveryTimes: [],
  offices: [{ AbsCode: '1', Objname: 'Головной офис', Addr: 'г. Москва, ул. Люсиновская, д. 36', Worktime: 'пн-пт: 09.00-18.00' }],
  requestTypeProperties: [],
};

function create(type: EnquiryType, delivery: EnquiryDeliveryType): EnquiryViewModel {
  // The stub answers 500 for any fee request. It has no other method, so a view model that calls
  // another one would fail at run time, which the double cast hides from the compiler.
  const form = new EnquiryViewModel(data, { getEnquiryFee: () => of(500) } as unknown as EnquiryService, type);
  form.setFormValue('DeliveryType', delivery, true, false);
  return form;
}

@Component({
  selector: 'dev-enquiries',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DevStateComponent, EnquiryFormComponent],
  template: `
    @for (form of forms; track form) {
      <dev-state [name]="form.Title"><enquiry-form [Model]="form" /></dev-state>
    }
  `,
})
export class EnquiriesShowcaseComponent {
  /**
   * Between them the forms use each of the three delivery types offered in data.
   */
  readonly forms = [
    create(EnquiryType.Turnover, PaperAtOffice),
    create(EnquiryType.Credits, PaperDelivery),
    create(EnquiryType.DocumentCopies, Electronic),
  ];
}
