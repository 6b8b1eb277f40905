/*
 * Shows two parts of the cash order form, the purposes and the banknotes, in states that a user
 * reaches by entering conflicting data. Both widgets are bound to sections of a single form view
 * model. The constructor first initializes it with accounts and dictionaries, then sets the
 * account and amount, and finally fills the rows.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CashOrderElectronicCheckbookViewModel } from 'corvane/claims/cash-order/form/cash-order-electronic-checkbook.view-model';
import { NominalDictionaryModel } from 'corvane/dictionary/nominal-dictionary.model';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CashSymbolModel } from 'corvane/products/core/models/cash-symbol.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { CashNominalsComponent } from 'src/app.mobile/custom.module/cash-order/cash-nominals.component';
import { CashOrderPurposesComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-purposes.component';
import { DevStateComponent } from '../dev-state.component';

@Component({
  selector: 'dev-cash',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CashNominalsComponent, CashOrderPurposesComponent, DevStateComponent],
  template: `
    <dev-state name="Суммы по целям не сходятся">
      <cash-order-purposes [model]="form.Purposes" [warningText]="warningText" />
    </dev-state>
    <dev-state name="Номинал выбран дважды"><cash-nominals [model]="form.Nominals" /></dev-state>
  `,
})
export class CashShowcaseComponent {
  protected readonly warningText = CashOrderElectronicCheckbookViewModel.AMOUNT_NOT_MATCH;
  protected readonly form = new CashOrderElectronicCheckbookViewModel();

  constructor() {
    // The cast to never lets this partial object through the type check; the checkbook flag is the
    // string 'true', not a boolean.
    const account = new AccountModel({ id: '1', number: '40702810500000001234', currency: 'RUB', hasElectronicCheckbook: 'true' } as never);
    this.form.initialize([account], {
      organization: new OrganizationInfoModel(),
      settings: new DocSettings(),
      officeAvailability: [],
      nominals: [5000, 1000].map((value) => new NominalDictionaryModel({ id: value, name: `${value} ₽`, denominations: String(value) })),
      purposes: CashSymbolModel.prepareData(['40', '42', '50', '53'].map((symbol) => ({ id: symbol, symbol, title: 'Цель снятия' }))),
    });
    // '1' is the id of the account passed to initialize above, so the two must change together.
    this.form.setFormValue('AccId', '1', true, false);
    this.form.setFormValue('Amount', 30_000, true, false);
    // The rows add up to 20,000 + 5,000 = 25,000 against an order of 30,000, which leaves the
    // 5,000 gap this state is about.
    this.form.Purposes.fromDtos([
      { cashSymbolId: 40, amount: 20_000 },
      { cashSymbolId: 53, amount: 5000, clarification: 'Хозяйственные расходы' },
    ]);
    this.form.setFormValue('OrderByNominal', true, true, false);
    // Both rows use the 5000 note, which makes the duplicate; 4 + 1 notes give 25,000, the same
    // total as the purposes.
    this.form.Nominals.fromDtos([
      { denomination: 5000, count: 4 },
      { denomination: 5000, count: 1 },
    ]);
  }
}
