import { BehaviorSubject, map, Observable, of, takeUntil } from 'rxjs';

import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { Masks, Regexps } from 'corvane/core/utils/masks';
import { publicEncrypt } from 'corvane/core/utils/public-encrypt';
import { DictionaryCardCategoryModel } from 'corvane/dictionary/dictionary-card-category.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { PaymentSystem } from 'corvane/products/cards/enums/payment-system.enum';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { TransferFormBaseViewModel } from 'corvane/payment-order/transfer-form-base.view-model';
import { maskedCardNumber } from 'corvane/products/cards/card-number';
import { TemplateModel } from 'corvane/template/template.model';
import { hideCardNumber, maskCard, readCardNumber } from './card-number';
import { CardTransferKeysDto } from './card-transfer.dto';
import { DocumentCorporateCardB2CTransferModel } from './document-corporate-card-b2c-transfer.model';
import { TransferVersions } from './transfer-versions';

export type CardTransferField = 'ToCard' | 'Description' | 'FromCard' | 'NotifyAboutSuccess' | 'Email';

/** What the first digits of the receiving card tell about it. */
export interface ReceivingCard {
  /** In lower case: "mastercard", "visa", "мир". */
  paymentSystem?: string;
  productCode?: string;
  logoMini?: string;
  name?: string;
}

const foreignSystems = ['mastercard', 'visa'];
const cardFields: Record<string, 'FromCard' | 'ToCard'> = { '[fromCard.pan]': 'FromCard', '[toCard.pan]': 'ToCard' };

/** A transfer from a business card to another card. `AccId` contains the paying card. */
export class TransferPaymentB2COrderViewModel extends TransferFormBaseViewModel<DocumentCorporateCardB2CTransferModel, CardTransferField> {
  /** The cards that can pay. */
  cards: CardModel[] = [];
  CardCategories: DictionaryCardCategoryModel[] = [];
  ToCardInfo?: ReceivingCard;
  readonly ToCardChanged$ = new BehaviorSubject('');
  keyData?: CardTransferKeysDto;
  /** The receiving card's number, encrypted for the bank. */
  pinData = '';
  /** The number encrypted in `pinData` and `_panData2`. Encrypting it again would give another text, and a signed transfer would look changed. */
  private _hiddenNumber?: string;
  private _panData2?: string;

  /** The transfers that this form has saved: one for each type. */
  readonly Versions = new TransferVersions();

  readonly CreateTemplate: boolean;
  /** "Изменено" or "Создано" for the template being changed; the date follows in `TemplateChangeDate`. */
  TemplateChangeString = '';
  TemplateChangeDate = '';
  /** The receiving card of a stored transfer. `NewTransfer` is true when there is none. */
  TemplateCardReceiver = '';
  NewTransfer = true;

  protected override get isTemplate(): boolean {
    return this.CreateTemplate || super.isTemplate;
  }

  constructor({ createTemplate = false } = {}) {
    super(DocumentTypes.card_b2c_transfer, DocumentModules.rozuvoz, () => new DocumentCorporateCardB2CTransferModel());
    this.CreateTemplate = createTemplate;
    this.TemplateForm.FormModel.ShowDescription = this.TemplateForm.FormModel.SendFavourites = false;
    this.TemplateForm.setNeedCreate(createTemplate);
    this.overrideButtons(true);
  }

  /** An empty field means the card of the stored transfer. */
  get cardReceiver(): string {
    return String(this.getFormValue('ToCard') || this.TemplateCardReceiver).replace(/\s/g, '');
  }

  private get payer(): CardModel | undefined {
    return this.cards.find(({ Id }) => String(Id) === String(this.getFormValue('AccId')?.Id));
  }

  overrideButtons(canSign: boolean): void {
    const { only_save, save_and_sign, save_template, save_template_and_sign } = DocumentActions;
    if (this.CreateTemplate) this.setButtonModel(canSign ? [save_template_and_sign, save_template] : [save_template]);
    else this.setButtonModel([canSign ? save_and_sign : only_save]);
  }

  override initialize(cards: CardModel[] = []): void {
    this.cards = cards;
    super.initialize(cards);
    this.valueChanges('ToCard')
      .pipe(
        map(() => this.cardReceiver),
        takeUntil(this.takeUntil$),
      )
      .subscribe((number) => this.ToCardChanged$.next(number));
  }

  override getControls(): FormControlViewModel[] {
    return [
      ...super.getControls(),
      new TextFormControlViewModel('ToCard', '', {
        required: true,
        label: 'Номер карты получателя',
        kwMask: { mask: Masks.corrCardNumber, unMask: true },
        regexp: Regexps.corrCardNumber,
        customValidators: ValidationService.P2PcheckLuhn,
        inputMode: 'numeric',
        autocomplete: 'off',
      }),
      new TextFormControlViewModel('Description', '', { label: 'Назначение перевода', maxLength: 210 }),
    ];
  }

  /** A transfer to a business card of a Russian payment system is a b2b transfer. */
  getDocType(): DocumentTypes {
    const { paymentSystem = '', productCode } = this.ToCardInfo ?? {};
    const isToPerson = this.payer?.PaymentSystem === PaymentSystem.MasterCard || foreignSystems.includes(paymentSystem);
    const isBusiness = this.CardCategories.some(({ Code, IsBusiness }) => IsBusiness && Code === productCode);
    return !isToPerson && isBusiness ? DocumentTypes.card_b2b_transfer : DocumentTypes.card_b2c_transfer;
  }

  tryDecodeCard({ PanData2, CardReceiverMask = '' }: DocumentCorporateCardB2CTransferModel): void {
    this.TemplateCardReceiver = '';
    try {
      if (PanData2 && this.keyData) this.TemplateCardReceiver = readCardNumber(PanData2, this.keyData.storageKey, CardReceiverMask);
    } catch {
      // The key belongs to another company, or the text was changed. The user has to type the number again.
    }
    this.NewTransfer = !this.TemplateCardReceiver;
    if (!this.NewTransfer) this.ToCardChanged$.next(this.TemplateCardReceiver);
  }

  override fromModel(transfer?: DocumentCorporateCardB2CTransferModel, editMode = false, noValidation = false): void {
    if (!transfer) return;
    super.fromModel(transfer, editMode, noValidation);
    if (editMode) this.Versions.open(transfer.DocType!, transfer.Id);
    this.tryDecodeCard(transfer);
    if (transfer.Amount) this.setFormValue('Amount', transfer.Amount, true, !noValidation);
    if (transfer.CardId) this.setAccId(transfer.CardId, noValidation);
    if (transfer.Description) this.setFormValue('Description', transfer.Description, true, !noValidation);
    // The stored number isn't shown. If the field stays empty, it is used again.
    if (!this.NewTransfer)
      this.getControl('ToCard')?.replaceOptions({ placeholder: maskCard(transfer.CardReceiverMask ?? ''), required: false });
  }

  override fromTemplate(template?: TemplateModel | null, editTemplate = false): void {
    if (!template) return;
    super.fromTemplate(template, editTemplate);
    if (!editTemplate) return;
    this.TemplateForm.fromModel(template.TemplateDescription);
    this.TemplateForm.FormModel.SendFavourites = true;
    this.Form.setControl('Template', this.TemplateForm.FormModel.Form);
    this.ButtonModels = [
      new ButtonViewModel(DocumentActions.save_template, 'Сохранить изменения', 1),
      new ButtonViewModel(DocumentActions.delete, 'Удалить', 2),
    ];
    const { CreateStamp, ChangeStamp } = (template.DocumentDetail ?? {}) as DocumentCorporateCardB2CTransferModel;
    this.TemplateChangeString = ChangeStamp?.getTime() === CreateStamp?.getTime() ? 'Создано' : 'Изменено';
    this.TemplateChangeDate = formatDateTostring(ChangeStamp);
  }

  /** Encrypts the receiving card's number for the bank. Has to be called before the form is saved or its commission is requested. */
  encryptReceiver(): Observable<void> {
    const number = this.cardReceiver;
    if (number === this._hiddenNumber) return of(undefined);
    return publicEncrypt(this.keyData?.publicKey ?? '', number).pipe(
      map((hidden) => {
        this._hiddenNumber = number;
        this.pinData = hidden;
        this._panData2 = this.keyData && hideCardNumber(number, this.keyData.storageKey);
      }),
    );
  }

  override toModel(): DocumentCorporateCardB2CTransferModel {
    const transfer = super.toModel();
    if (this.EditTemplate) return transfer;
    const { ClientUuid, Id } = this.Versions.choose(this.DocType);
    this.ClientUuid = ClientUuid;
    transfer.Id = Id;
    return transfer;
  }

  override updateModel(transfer: DocumentCorporateCardB2CTransferModel): void {
    super.updateModel(transfer);
    const receiver = this.cardReceiver;
    transfer.CardId = transfer.AccId;
    transfer.AccId = undefined;
    transfer.CardNumber = this.payer?.CardNumber;
    transfer.FeeAmount = this.Commission;
    transfer.Description = this.getFormValue('Description');
    transfer.OrderId = this.keyData?.orderId;
    transfer.OrderNumber = this.keyData?.orderNumber;
    transfer.CardReceiverMask = maskedCardNumber(receiver);
    transfer.RsaKeyId = this.keyData?.keyId;
    transfer.PanData = this.pinData;
    transfer.PanData2 =
      receiver === this._hiddenNumber ? this._panData2 : this.keyData && hideCardNumber(receiver, this.keyData.storageKey);
    transfer.DocType = this.DocType = this.getDocType();
  }

  /** The bank's message begins with a mark for the card that it concerns. */
  _parseError(text: string): { control?: 'FromCard' | 'ToCard'; message: string } {
    const [tag] = text.split(' ', 1);
    const control = text.includes(' ') ? cardFields[tag] : undefined;
    return control ? { control, message: text.slice(tag.length + 1) } : { message: text };
  }
}
