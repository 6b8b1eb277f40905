/*
 * Extends the card transfer form with its own choice of the paying card and an optional e-mail.
 * The user picks in `FromCard`, and each change is copied to `AccId`, from which the base class
 * finds the payer. `EmployeeCards` has to be filled before a transfer is loaded or a card is
 * preselected, because both look cards up there. A card that can't pay may still be displayed,
 * with its reason in `CardError`.
 */
import { takeUntil } from 'rxjs';

import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { DocumentCorporateCardB2CTransferModel } from './document-corporate-card-b2c-transfer.model';
import { TransferPaymentB2COrderViewModel } from './transfer-payment-b2c-order.view-model';

/** The transfer form for the phone, which also offers the cards of all employees and a notice by e-mail. */
export class TransferPaymentB2COrderMobileViewModel extends TransferPaymentB2COrderViewModel {
  /**
   * Includes blocked cards, unlike `cards`, so that a card that can't pay can still be found and
   * explained.
   */
  EmployeeCards: CardModel[] = [];
  /** Why the card from whose page the form was opened can't pay, or why no card can. */
  CardError = '';

  get ShowEmail(): boolean {
    return !!this.getFormValue('NotifyAboutSuccess');
  }

  override initialize(cards?: CardModel[]): void {
    super.initialize(cards);
    const follow = (name: 'FromCard' | 'NotifyAboutSuccess', act: () => void) =>
      this.valueChanges(name).pipe(takeUntil(this.takeUntil$)).subscribe(act);
    // Without this copy the base class would go on using the former card for the document type,
    // the card id and the card number.
    follow('FromCard', () => this.setFormValue('AccId', this.getFormValue('FromCard'), true, false));
    follow('NotifyAboutSuccess', () => this.getControl('Email')?.setDisabled(!this.ShowEmail));
    // The switch starts as off, so the required e-mail field starts disabled to match it.
    this.getControl('Email')?.setDisabled(true);
    // `AccId` already has a value if there is only one card.
    this.setFormValue('FromCard', this.getFormValue('AccId'), false, false);
  }

  override getControls(): FormControlViewModel[] {
    return [
      ...super.getControls(),
      new SelectProductFormControlViewModel('FromCard', null, this.SrcProducts, {
        required: true,
        label: 'С бизнес-карты',
        placeholder: 'Выбрать счёт',
        noProducts: 'У компании нет подходящей карты.',
        // Compares with `SrcProducts`, not with the displayed list, so a card that `setCard` added
        // to the list is refused. An empty value passes here and is left to `required`.
        customValidators: ({ value }) => (value && !this.SrcProducts.includes(value) ? { cardError: { message: this.CardError } } : null),
        hint: 'Переводы B2C доступны с карт Мир и Mastercard на карты Мир, Visa и Mastercard. Переводы B2B - только с карт Мир на Мир.',
      }),
      new SwitchToggleFormControlViewModel('NotifyAboutSuccess', false, {
        label: 'Уведомить об оплате',
        hint: 'Введите e-mail для отправки уведомления',
      }),
      new TextFormControlViewModel('Email', '', {
        required: true,
        label: 'E-mail',
        inputMode: 'email',
        customValidators: ValidationService.getEmailValidatorForChangeEmail(),
      }),
    ];
  }

  override fromModel(transfer?: DocumentCorporateCardB2CTransferModel, editMode = false, noValidation = false): void {
    super.fromModel(transfer, editMode, noValidation);
    if (!transfer) return;
    // A card that is no longer among the employee's cards gives null, so the field is emptied and
    // another card has to be chosen.
    this.setFormValue('FromCard', this.getCardById(transfer.CardId)?.Id ?? null, true, !noValidation);
    this.setFormValue('Email', transfer.Email ?? '', true, false);
    // The switch itself isn't stored: a transfer with an e-mail turns it on, and one without turns
    // it off.
    this.setFormValue('NotifyAboutSuccess', !!transfer.Email, true, false);
  }

  getCardById(cardId?: string | number): CardModel | undefined {
    // Ids are compared as text, so 17 finds the card "17". An undefined id becomes "undefined" and
    // finds no card.
    return this.EmployeeCards.find(({ Id }) => Id === String(cardId));
  }

  /** Chooses the card from whose page the form was opened. If it can't pay, the field is locked and shows the reason. */
  setCard(cardId: string): void {
    const card = this.getCardById(cardId);
    const field = this.getControl<SelectProductFormControlViewModel>('FromCard');
    if (!card || !field) return;
    // The list may lack a card that can't pay. It is added before the value is set, and a card
    // already listed isn't added twice.
    if (!field.ListItems.some(({ Id }) => Id === cardId))
      field.ListItems = [...field.ListItems, new SelectProductFormControlItemViewModel(card)];
    this.setFormValue('FromCard', cardId, true, false);
    this.CardError = describeBarrier(card);
    if (this.CardError) field.setReadonly(true);
  }

  /** No card can pay: shows the reason at the first one. */
  explainNoCard(): void {
    // The reason serves as the test: a non-empty text is truthy, so the first card with a barrier
    // is taken and cards without one are skipped.
    const card = this.EmployeeCards.find(describeBarrier);
    if (card) this.setCard(card.Id!);
  }

  override updateModel(transfer: DocumentCorporateCardB2CTransferModel): void {
    super.updateModel(transfer);
    // An address typed before the switch was turned off stays out of the transfer.
    transfer.Email = this.ShowEmail ? this.getFormValue('Email') : undefined;
  }
}

/** Why the card can't pay; empty when it can. */
function describeBarrier(card: CardModel): string {
  // The first barrier that applies wins: a soft-blocked card without the service gets the message
  // about the service, not the one about unblocking.
  if (!card.StateB2C) return 'Услуга B2C не подключена. Для подключения услуги перейдите в раздел «Карты» и подключите услугу';
  if (card.IsSoftBlocked) return 'Для совершения перевода карта должна быть разблокирована';
  return card.isBlocked() ? 'Карта заблокирована' : '';
}
