/*
 * Shows text, amount, choice and read-only fields, each driven by its own view model and without a
 * common form group. createModels builds all the models once per component, and the template picks
 * them by key. Some need a further call after construction, such as setting a product or marking
 * the field as touched, so they are prepared first and then placed in the returned object. Radio
 * groups get their items from createReasons, which makes a new set for each group.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { Masks, RegexpReplaceMasks } from 'corvane/core/utils/masks';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { AmountProgressFormControlComponent } from 'corvane/form-controls/components/amount/amount-progress-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextAreaLongFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-long-form-control.component';
import { TextAreaPrefillFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-prefill-form-control.component';
import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { SlideLabelTextFormControlComponent } from 'corvane/form-controls/components/text/slide-label-text-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { GenericControlComponent } from 'corvane/form-controls/generic-control.component';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { HintPosition } from 'corvane/form-controls/view-models/hint-position';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { getInnControlOptions } from 'corvane/form-controls/view-models/requisite-control.options';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextAreaPrefillFormControlViewModel } from 'corvane/form-controls/view-models/text-area-prefill-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { DevStateComponent } from 'src/dev/dev-state.component';

/**
 * The return type is left to inference, which gives the template an exact type for every key. An
 * annotation with a general record type would lose that, and a misspelt key in a binding would no
 * longer be caught.
 */
function createModels() {
  // The amount is deliberately out of step with the product set on the next line: 12500 against a
  // balance of 10000 is 2500 too much. Raising the balance to 12500 or more would turn this into
  // an ordinary filled field.
  const amount = new AmountFormControlViewModel('Amount', 12500, { label: 'Сумма', required: true, minValue: 1, currency: 'RUB' });
  amount.setProduct({ Currency: 'RUB', Balance: 10000 }, false);
  // Here the value fits the balance: 3000 out of 10000, or 30 percent, which leaves the progress
  // field room on both sides. It has no currency option of its own; RUB comes with the product.
  const share = new AmountFormControlViewModel('Share', 3000, { label: 'Сумма выдачи' });
  share.setProduct({ Currency: 'RUB', Balance: 10000 });
  // Differs from the valid number used for inn below only in its last digit. In a ten-digit INN
  // the first nine digits are multiplied by 2, 4, 10, 3, 5, 9, 4, 6 and 8. For 770708389 that
  // makes 14 + 28 + 0 + 21 + 0 + 72 + 12 + 48 + 72 = 267, and 267 modulo 11 is 3. The check digit
  // must therefore be 3, and the 4 here does not match.
  const wrong = new TextFormControlViewModel('WrongInn', '7707083894', getInnControlOptions({ required: true }));
  // No one has visited the field when the page opens, and a form field usually holds its error
  // back until it is touched, so the touch is made here.
  wrong.markAsTouched();
  // The label holds markup and a line break, so a shorter plain errorTitle is given beside it. The
  // box starts unticked although it is required, and it is marked as touched below for the same
  // reason as the wrong INN.
  const agreement = new CheckboxFormControlViewModel('Agreement', false, {
    label: 'Я согласен с <b>условиями обслуживания</b>\nи тарифами банка',
    errorTitle: 'Согласие',
    required: true,
  });
  agreement.markAsTouched();

  // The template finds a model by its key here, not by the name passed to the constructor:
  // sliding, for instance, is created with the name Card. Renaming a key therefore means changing
  // the template as well. Initial values are chosen to leave room for typing where there is a
  // limit: the purpose text takes 44 of its 210 characters, so 166 remain. The models under locked
  // repeat earlier kinds of field with readonly set, and they are separate instances, so editing
  // the urgent checkbox does not change its locked twin.
  return {
    name: new TextFormControlViewModel('Name', '', {
      label: 'Получатель',
      placeholder: 'Название или ФИО',
      required: true,
      hint: 'Как в договоре',
    }),
    inn: new TextFormControlViewModel('Inn', '7707083893', getInnControlOptions()),
    wrong,
    phone: new PhoneFormControlViewModel('Phone', '79161112233', { label: 'Телефон', floatLabelMode: true }),
    account: new TextFormControlViewModel('Account', '', {
      label: 'Счёт',
      kwMask: { mask: Masks.parsedAccNumber, unMask: true },
      customValidators: ValidationService.getAccBikSumSimpleValidatorFunction('044525225'),
      floatLabelMode: true,
    }),
    password: new TextFormControlViewModel('Password', 'Secret-2026', {
      label: 'Пароль',
      inputType: 'password',
      showValidationIcon: false,
    }),
    number: new TextFormControlViewModel('Number', '', {
      label: 'Номер документа',
      regexpReplaceMask: RegexpReplaceMasks.onlyDigits,
      maxLength: 6,
      hint: 'Не больше шести цифр',
      hintPosition: HintPosition.RIGHT,
    }),
    readonly: new TextFormControlViewModel('Readonly', 'ООО «Ромашка»', { label: 'Плательщик', readonly: true }),
    sliding: new TextFormControlViewModel('Card', '', { label: 'Номер карты', kwMask: { mask: Masks.corrCardNumber, unMask: true } }),
    search: new TextFormControlViewModel('Search', 'Ромашка', { placeholder: 'Начните вводить название', withClear: true, maxLength: 30 }),
    amount,
    share,
    purpose: new TextAreaFormControlViewModel('Purpose', 'Оплата по счёту № 15 от 10.05.2026. Без НДС.', {
      label: 'Назначение платежа',
      maxLength: 210,
      maxRows: 6,
      required: true,
    }),
    prefill: new TextAreaPrefillFormControlViewModel('Prefill', 'за аренду', {
      label: 'Назначение за третье лицо',
      prefillPart: '//7707083893//ООО «Ромашка»// ',
    }),
    letter: new TextAreaFormControlViewModel('Letter', '', { label: 'Текст письма', placeholder: 'Напишите в банк' }),
    agreement,
    urgent: new CheckboxFormControlViewModel('Urgent', true, {
      label: 'Срочный платёж',
      caption: 'Дойдёт за несколько минут',
      hint: 'По тарифу',
    }),
    notify: new SwitchToggleFormControlViewModel('Notify', true, { label: 'Сообщить об исполнении', description: 'Пришлём уведомление' }),
    side: new SwitchToggleFormControlViewModel('Side', false, { type: 2, additionalLabel: 'Купить', label: 'Продать' }),
    reverse: new SwitchToggleFormControlViewModel('Reverse', false, { type: 3, label: 'Показывать остатки' }),
    reason: new RadioButtonFormControlViewModel('Reason', 'lost', createReasons(), { label: 'Причина блокировки', type: 2 }),
    buttons: new RadioButtonFormControlViewModel('Buttons', 'lost', createReasons(), { label: 'Кнопками', buttonViewMode: true }),
    locked: {
      tick: new CheckboxFormControlViewModel('LockedTick', true, { label: 'Срочный платёж', readonly: true }),
      toggle: new SwitchToggleFormControlViewModel('LockedToggle', true, { label: 'Сообщить об исполнении', readonly: true }),
      reason: new RadioButtonFormControlViewModel('LockedReason', 'lost', createReasons(), {
        label: 'Причина блокировки',
        floatLabelMode: true,
        readonly: true,
      }),
      amount: new AmountFormControlViewModel('LockedAmount', 12500, { label: 'Сумма', currency: 'RUB', readonly: true }),
      purpose: new TextAreaFormControlViewModel('LockedPurpose', 'Оплата по счёту № 15', { label: 'Назначение платежа', readonly: true }),
      letter: new TextAreaFormControlViewModel('LockedLetter', 'Прошу закрыть счёт', { label: 'Текст письма', readonly: true }),
    },
  };
}

/**
 * Makes new items on every call because they carry state of their own, such as Disabled. Three
 * radio groups use this list, and with one shared array a change to an item in one group would
 * appear in the others too.
 */
function createReasons(): RadioButtonItemViewModel[] {
  // The model part of each pair is the value that the group stores. The groups start with 'lost',
  // so that value has to stay in this list for an item to match it.
  const items = RadioButtonItemViewModel.initWithTypedObject([
    { label: 'Карта потеряна', model: 'lost' },
    { label: 'Карта украдена', model: 'stolen' },
    { label: 'Банкомат не вернул карту', model: 'atm' },
  ]);
  // Picks the item by position, so it depends on the order above: index 2 is the third entry,
  // 'atm'. An entry inserted before it would move the disabled state to another reason. The
  // initial 'lost' is at index 0, so the disabled item is not the selected one.
  items[2].Disabled = true;
  return items;
}

/**
 * There is no real scan behind the card number field: its scanned handler ignores the event's
 * payload and writes a fixed 16-digit number into the model. The number is passed without spaces,
 * in the same unmasked form that unMask asks for.
 */
@Component({
  selector: 'form-controls-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    AmountProgressFormControlComponent,
    CheckboxFormControlMobileComponent,
    DevStateComponent,
    GenericControlComponent,
    KwFormGroupMobileComponent,
    RadioButtonFormControlMobileComponent,
    SearchFormControlComponent,
    SlideLabelTextFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TextAreaFormControlComponent,
    TextAreaLongFormControlComponent,
    TextAreaPrefillFormControlComponent,
    TextFormMobileControlComponent,
  ],
  template: `
    <dev-state name="Тексты">
      <kw-form-group isFirst>
        <search-control [model]="models.search" />
        <text-control [model]="models.name" />
        <text-control [model]="models.inn" />
        <text-control [model]="models.wrong" />
        <text-control [model]="models.phone" />
        <text-control [model]="models.account" />
        <text-control [model]="models.password" />
        <text-control [model]="models.number" />
        <text-control [model]="models.readonly" />
        <slide-label-text-control [model]="models.sliding" (scanned)="models.sliding.setValue('2202202612345678')" />
      </kw-form-group>
    </dev-state>
    <dev-state name="Суммы и длинные тексты">
      <kw-form-group isFirst>
        <amount-control [model]="models.amount" />
        <amount-progress-control [model]="models.share" />
        <textarea-control [model]="models.purpose" [showSymbolsCount]="true" />
        <textarea-prefill-control [model]="models.prefill" [showSymbolsCount]="true" />
        <textarea-long-form-control [model]="models.letter" [showSymbolsCount]="true" />
      </kw-form-group>
    </dev-state>
    <dev-state name="Выбор">
      <kw-form-group isFirst>
        <checkbox-control [model]="models.agreement" />
        <checkbox-control [model]="models.urgent" />
        <switch-toggle-control [model]="models.notify" />
        <switch-toggle-control [model]="models.side" />
        <generic-control [model]="models.reverse" />
        <radio-button-control [model]="models.reason" />
        <radio-button-control [model]="models.buttons" />
      </kw-form-group>
    </dev-state>
    <dev-state name="Только чтение">
      <kw-form-group isFirst>
        <checkbox-control [model]="models.locked.tick" />
        <switch-toggle-control [model]="models.locked.toggle" />
        <radio-button-control [model]="models.locked.reason" />
        <amount-control [model]="models.locked.amount" />
        <textarea-control [model]="models.locked.purpose" />
        <textarea-long-form-control [model]="models.locked.letter" />
      </kw-form-group>
    </dev-state>
  `,
})
export class FormControlsShowcaseComponent {
  /**
   * Created once with the component, so typed values survive change detection. A getter that
   * called createModels would hand the template new models on each check and lose the input.
   */
  protected readonly models = createModels();
}
