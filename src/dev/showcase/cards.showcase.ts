/*
 * Shows card widgets in fixed states, with sample data built in place instead of loaded. One card
 * model, made when the module loads, feeds the table row directly and the card image through a
 * list item view model. The blocking and application widgets are bound to form view models, which
 * describe their fields in getControls and call initialize in their own constructors. The
 * component therefore only has to create them and bind them in its template.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { RadioButtonTypes } from 'corvane/form-controls/view-models/radio-button-types';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CardBlockForm } from 'corvane/products/cards/components/card-block.component';
import { CardsMobileModule } from 'corvane/products/cards/cards-mobile.module';
import { BlockReasonTitle } from 'corvane/products/cards/enums/block-reason-title.enum';
import { CardListItemViewModel } from 'corvane/products/cards/view-models/card-list-item.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { KwProductCoreModule } from 'corvane/products/core/kw-product-core.module';
import { DevStateComponent } from '../dev-state.component';

/**
 * Money is given as strings with a dot before the fraction, and the number is already masked. The
 * component uses this one instance twice, so an edit here changes both the image and the table
 * row.
 */
const card = new CardModel({
  id: '11',
  cardNumber: '2204********4455',
  cardCategoryCaption: 'Business',
  cardTypeCaption: 'МИР',
  cardMode: 0,
  status: 'new',
  currency: 'RUB',
  balance: '184226.35',
  creditCurrentDebtOnLoan: '45000',
  nextPaymentAmount: '5400.75',
  nextPaymentTerm: '25.01.2027',
});

/**
 * ToBlock decides which field is mandatory, while both fields exist in either case: true requires
 * Reason and leaves Description optional, false does the reverse.
 */
class BlockFormViewModel extends FormBaseViewModel<object, 'Reason' | 'Description'> implements CardBlockForm {
  constructor(readonly ToBlock: boolean) {
    super(() => ({}));
    // Has to follow super(), because TypeScript assigns the parameter property ToBlock only once
    // super() has returned. Controls built before that would read undefined, leaving Reason
    // optional and Description required.
    this.initialize();
  }

  override getControls() {
    // Each title serves as both the value and the caption of its radio button. This relies on the
    // enum having string members, since Object.values on a numeric enum would return the key names
    // as well.
    const reasons = Object.values(BlockReasonTitle).map((title) => new RadioButtonItemViewModel(title, title));
    return [
      new RadioButtonFormControlViewModel('Reason', '', reasons, { required: this.ToBlock, type: RadioButtonTypes.Column }),
      new TextFormControlViewModel('Description', '', { required: !this.ToBlock, showLabel: false }),
    ];
  }
}

class CardFormViewModel extends FormBaseViewModel<object, 'LimitAmount' | 'SecretWord' | 'AgreeRules' | 'ProductNumber'> {
  constructor() {
    super(() => ({}));
    this.initialize();
  }

  override getControls() {
    const account = new AccountModel({
      id: '1',
      number: '40702810400011001001',
      title: 'Расчётный счёт',
      currency: 'RUB',
      balance: '4128350.47',
    });
    // The limit starts at 50,000, while the account starts as null, so the single account is
    // offered but not chosen beforehand.
    return [
      new AmountFormControlViewModel('LimitAmount', 50_000, { label: 'Лимит', currency: 'RUB' }),
      new TextFormControlViewModel('SecretWord', '', { label: 'Секретное слово' }),
      new CheckboxFormControlViewModel('AgreeRules', false, { label: 'Согласен с правилами выпуска карт' }),
      new SelectProductFormControlViewModel('ProductNumber', null, SelectProductFormControlItemViewModel.prepareBaseData([account])),
    ];
  }
}

@Component({
  selector: 'cards-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CardsMobileModule, DevStateComponent, KwFormGroupMobileComponent, KwProductCoreModule],
  template: `
    <dev-state name="Карта"><card-image [model]="item" /></dev-state>
    <dev-state name="Строка таблицы"><card-table-item [model]="card" /></dev-state>
    <dev-state name="Блокировка"><card-block isPermanent [model]="block" /></dev-state>
    <dev-state name="Снятие временной блокировки"><card-block [model]="unblock" /></dev-state>
    <dev-state name="Поля заявки на карту">
      <kw-form-group isFirst>
        <card-limit [model]="form" />
        <card-secret-word [model]="form" />
        <card-select-account productNumberLabel="Счёт карты" [model]="form" />
      </kw-form-group>
    </dev-state>
  `,
})
export class CardsShowcaseComponent {
  protected readonly card = card;
  protected readonly item = new CardListItemViewModel(card);
  /**
   * Two separate instances, so that a reason or description entered in one state doesn't appear in
   * the other.
   */
  protected readonly block = new BlockFormViewModel(true);
  protected readonly unblock = new BlockFormViewModel(false);
  protected readonly form = new CardFormViewModel();
}
