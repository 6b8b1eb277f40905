/*
 * One form model serves several claims about a card: blocking, unblocking, closing, limits, the
 * SMS service, separate balances and reissue. The document type, together with productAction where
 * a type covers two actions, decides which fields getControls builds and which claim fields
 * updateModel fills. The card and its limits must be set before initialize, because the fields
 * take their defaults from them. Limits have their own validation: handleLimitsValidation decides
 * whether the form is valid, while obstacle explains conflicts between amounts that are valid one
 * by one.
 */
import { debounceTime, filter, takeUntil } from 'rxjs';

import { FormInitializeOptions } from 'corvane/core/forms/base/form-base.view-model';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { keepInCapitals } from 'corvane/form-controls/view-models/capitals';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { RadioButtonTypes } from 'corvane/form-controls/view-models/radio-button-types';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { BlockReasonTitle, blockReasonCodes } from '../enums/block-reason-title.enum';
import { CardLimitKey, CardLimitType } from '../enums/card-limits.enums';
import { CardSmsInformAction } from '../enums/card-sms-inform-action.enum';
import { ProductAction } from '../enums/product-action.enum';
import { cardLimitKinds } from '../limits/card-limit-kinds';
import { CardLimitViewModel, dayAboveMonth, findAccountObstacle, noLimit } from '../limits/card-limit.view-model';
import { createCompanyEmbossing, createOwnerEmbossing, createTrustedPhone } from './card-claim-fields';
import {
  blockAction,
  DocumentCorporateCardChangeModel,
  limitAction,
  lostReason,
  pinReason,
  reissueReasons,
  unblockReasons,
} from './document-corporate-card-change.model';

/** The data that the page passes to the form. */
export interface CardChangeConfig extends DocumentFormConfig {
  cardId?: string;
  /** The account, for claims about all its cards. */
  corpAccId?: string;
  /**
   * Replaces the default caption of the button that signs and sends.
   */
  sendBtnCaption?: string;
  /**
   * Presets the closing date; without it the field starts with the bank's current day.
   */
  cardCloseDate?: Date;
}

/** The recipients of a card's messages, as the bank's codes. */
export const smsReceivers = { head: '1', holder: '2' };

const { BLOCK, NEW, SOFTBLOCK } = ProductStatusType;
/**
 * In milliseconds. The validity of the limits is computed once the values have stayed unchanged
 * this long.
 */
const quietTime = 100;

/** The claims that change a card. Some of them have no fields and are sent as soon as the form is ready. */
export class CorporateCardChangeFormViewModel extends DocumentCreateFormViewModel<DocumentCorporateCardChangeModel> {
  /** Set by the form manager. Undefined for claims about an account. */
  card?: CardModel;
  /**
   * May also hold limits of types other than Card. Those get no fields, but obstacle passes the
   * whole list on to findAccountObstacle.
   */
  cardLimits: CardLimitViewModel[] = [];
  /** One field for each period of each limit, by the period's key. */
  limitControls: string[] = [];
  /** True while the user edits the values that the page shows. */
  IsActive = false;
  /**
   * Decides what _updateSms writes to the claim, so it must be set before the claim is built.
   */
  SmsAction = CardSmsInformAction.Change;

  private _config: CardChangeConfig = {};

  /**
   * productAction separates claims that share a document type, such as blocking from unblocking,
   * or setting limits from restoring them.
   */
  constructor(
    docType: DocumentTypes,
    readonly productAction?: ProductAction | string,
  ) {
    super(docType, DocumentModules.rozuvoz, () => new DocumentCorporateCardChangeModel(docType));
  }

  get Title(): string {
    return this.toModel().Title;
  }

  /** The messages of a virtual card always go to the company's head, so there is no choice. */
  get SmsWhoInformVisible(): boolean {
    return !this.card?.IsVirtualCard;
  }

  /** A lost card is replaced by one with another number. */
  get IsLost(): boolean {
    return this.getFormValue('Reason') === lostReason;
  }

  /** Why the claim can't be sent although each of its fields is valid. */
  get obstacle(): string {
    // Restoring limits has no fields to check. Removing all limits skips the checks too, because
    // _updateLimits then leaves out the amounts.
    const isSet = this.DocType === DocumentTypes.card_expense_limit && this.productAction !== ProductAction.RestoreLimitsCard;
    if (!isSet || this.getFormValue('RemoveLimit')) return '';
    // The first obstacle found is returned, so the order sets the priority: no amount at all, then
    // a day above its month, then the cash amounts against the account.
    if (!this._isLimitNamed) return 'Укажите лимит';
    if (this.cardLimits.some((limit) => this._isDayAboveMonth(limit))) return dayAboveMonth;
    const [day, month] = [this.getFormValue(CardLimitKey.CashDay), this.getFormValue(CardLimitKey.CashMonth)];
    return findAccountObstacle(this.cardLimits, this.card?.Currency ?? '', day, month);
  }

  private get _isLimitNamed(): boolean {
    // A zero counts as a named limit, as isEmpty accepts it as a value.
    return this.limitControls.some((name) => !isEmpty(this.getFormValue(name)));
  }

  override initialize(config: CardChangeConfig = {}): void {
    // Stored before super.initialize because getCloseCardControls reads the closing date from it;
    // updateModel later takes the account id from it.
    this._config = config;
    this.NeedButtons = [
      new ButtonViewModel(DocumentActions.save_and_sign, config.sendBtnCaption ?? 'Подписать и отправить', 10),
      new ButtonViewModel(DocumentActions.only_save, 'Сохранить', 20),
    ];
    this.ButtonModels = this.NeedButtons;
    const isLimits = this.DocType === DocumentTypes.card_expense_limit;
    // For limits the usual validity check is switched off, since handleLimitsValidation sets the
    // validity itself.
    super.initialize({ offCheckValidForm: isLimits } satisfies FormInitializeOptions);
    // Restoring limits has no controls and must skip this: the form would be set to invalid and no
    // change of a value could make it valid again.
    if (isLimits && this.Controls.length) this.handleLimitsValidation();
    // The steps below use fields that exist just in the reissue form.
    if (this.DocType !== DocumentTypes.reopen_card_request) return;
    this._proposeNewPin();
    for (const name of ['OwnerEmbosName', 'CompanyEmbosName']) keepInCapitals(this.ControlsMap[name], this.takeUntil$);
  }

  override getControls(): FormControlViewModel[] {
    switch (this.DocType) {
      case DocumentTypes.card_block_request:
        // Any action other than UnblockCard, including a missing one, gives the blocking form.
        // updateModel makes the same choice, so the two must change together.
        return this.productAction === ProductAction.UnblockCard ? this.getUnblockCardControls() : this.getBlockCardControls();
      case DocumentTypes.card_close_request:
        return this.getCloseCardControls();
      case DocumentTypes.card_expense_limit:
        return this.productAction === ProductAction.RestoreLimitsCard ? [] : this.getLimitsControls();
      case DocumentTypes.card_phone_request:
        return this.getSmsControls();
      case DocumentTypes.reopen_card_request:
        return this.reopenControls();
      default:
        return [];
    }
  }

  getBlockCardControls(): FormControlViewModel[] {
    const status = this.card?.Status;
    // A reason is asked for in these two statuses only. In another status, or without a card, the
    // claim has no fields.
    if (status !== NEW && status !== SOFTBLOCK) return [];
    // A card in status NEW can be blocked for any listed reason. One in status SOFTBLOCK is not
    // offered the temporary reason.
    const reasons = Object.entries(blockReasonCodes).filter(([, title]) => status === NEW || title !== BlockReasonTitle.TEMPORARY);
    return [new RadioButtonFormControlViewModel('BlockReason', '', toItems(reasons), { required: true, type: RadioButtonTypes.Column })];
  }

  getUnblockCardControls(): FormControlViewModel[] {
    const options = { required: true, type: RadioButtonTypes.Column };
    return [new RadioButtonFormControlViewModel('UnblockReason', '', toItems(Object.entries(unblockReasons)), options)];
  }

  getCloseCardControls(): FormControlViewModel[] {
    const options = { required: true, label: 'Дата закрытия', minDate: getBankToday };
    // getBankToday is passed as a function here and as minDate, not called on this line. A date
    // from the page takes precedence over it.
    return [new DateFormControlViewModel('CloseDate', this._config.cardCloseDate ?? getBankToday, options)];
  }

  reopenControls(): FormControlViewModel[] {
    const { EmbossCompany, EmbossingName } = this.card ?? {};
    return [
      // For a permanently blocked card the reason "lost" is preselected.
      new RadioButtonFormControlViewModel(
        'Reason',
        this.card?.Status === BLOCK ? lostReason : '',
        toItems(Object.entries(reissueReasons)),
        {
          required: true,
          type: RadioButtonTypes.Column,
        },
      ),
      createOwnerEmbossing('OwnerEmbosName', EmbossingName, { showLabel: false }),
      createCompanyEmbossing('CompanyEmbosName', EmbossCompany, { showLabel: false }),
      createTrustedPhone('TrustedSmsPhone', { label: 'Доверенный номер телефона' }),
      new SwitchToggleFormControlViewModel('IsNewPin', false, { label: 'С новым ПИН-кодом' }),
      new SwitchToggleFormControlViewModel('IsNewDate', true, { label: 'С новым сроком действия' }),
    ];
  }

  getLimitsControls(): FormControlViewModel[] {
    const fields = this.cardLimits
      .filter(({ Type }) => Type === CardLimitType.Card)
      .flatMap(({ DayLimit, Key, MonthLimit, Name }) => {
        // Finds the field names of this limit. A key without an entry in cardLimitKinds leaves
        // kind undefined, so the limit gets no fields.
        const kind = cardLimitKinds.find(({ key }) => key === Key);
        // A key is falsy when the card has no limit for that period, and the next flatMap drops
        // such entries. A limit with a DayLimit but no MonthLimit thus gives one field, the daily
        // one.
        return [
          { key: DayLimit && kind?.daykey, label: `${Name}, в день` },
          { key: MonthLimit && kind?.monthKey, label: `${Name}, в месяц` },
        ];
      })
      .flatMap(({ key, label }) => (key ? new AmountFormControlViewModel(key, null, { label, currency: this.card?.Currency }) : []));
    // Must be filled here, as _isLimitNamed and _updateLimits go through these names. RemoveLimit
    // is left out, so the switch is never taken for an amount.
    this.limitControls = fields.map(({ Name }) => Name);
    return [new SwitchToggleFormControlViewModel('RemoveLimit', false, { label: 'Снять все лимиты' }), ...fields];
  }

  getSmsControls(): FormControlViewModel[] {
    const receivers: [string, string][] = [
      [smsReceivers.head, 'Руководителя ЮЛ / ИП'],
      [smsReceivers.holder, 'Держателя карты'],
    ];
    const { PhoneSmsInform, SmsWhoInform } = this.card ?? {};
    // Falls back to the head for a virtual card and for a card without a stored recipient. The
    // conversion to a string lets the value match the codes of the radio buttons.
    const informed = this.SmsWhoInformVisible && SmsWhoInform ? String(SmsWhoInform) : smsReceivers.head;
    return [
      new PhoneFormControlViewModel('SmsPhone', PhoneSmsInform ?? '', { required: true, label: 'Номер телефона' }),
      new RadioButtonFormControlViewModel('SmsWhoInform', informed, toItems(receivers), {
        required: true,
        label: 'Кого информировать',
        type: RadioButtonTypes.Column,
      }),
    ];
  }

  /** The form is valid when at least one limit is entered or all limits are removed. */
  handleLimitsValidation(): void {
    // An untouched form has nothing to send, so it stays invalid until a value changes.
    this.setFormValid(false);
    this.formValueChanges()
      .pipe(debounceTime(quietTime), takeUntil(this.takeUntil$))
      .subscribe(() => this.setFormValid(Boolean(this.getFormValue('RemoveLimit')) || this._isLimitNamed));
  }

  toggleActive(event: Event | undefined, open: boolean): void {
    // Keeps the click from also reaching handlers on the surrounding elements. The event is
    // optional, so the method can be called without one.
    event?.stopPropagation();
    this.IsActive = open;
  }

  override updateModel(claim: DocumentCorporateCardChangeModel): void {
    // Stays undefined for claims about an account; these carry CorpAccId instead.
    claim.AccId = this.card?.Id;
    switch (this.DocType) {
      case DocumentTypes.card_block_request:
        claim.BlockAction = this.productAction === ProductAction.UnblockCard ? blockAction.unblock : blockAction.block;
        claim.BlockReason = this.getFormValue('BlockReason');
        // Turns an empty choice into undefined, so that the claim carries no blank reason.
        claim.UnblockReason = this.getFormValue('UnblockReason') || undefined;
        break;
      case DocumentTypes.card_close_request:
        claim.CloseDate = formatDateOnlyString(this.getFormValue('CloseDate'), false);
        break;
      case DocumentTypes.card_funds_distrib_request:
        claim.CorpAccId = this._config.corpAccId;
        break;
      case DocumentTypes.card_expense_limit:
        this._updateLimits(claim);
        break;
      case DocumentTypes.card_phone_request:
        this._updateSms(claim);
        break;
      case DocumentTypes.reopen_card_request:
        claim.Reason = this.getFormValue('Reason');
        claim.OwnerEmbosName = this.getFormValue('OwnerEmbosName');
        claim.CompanyEmbosName = this.getFormValue('CompanyEmbosName');
        claim.TrustedSmsPhone = this.getFormValue('TrustedSmsPhone');
        claim.IsNewPin = Boolean(this.getFormValue('IsNewPin'));
        claim.IsNewDate = Boolean(this.getFormValue('IsNewDate'));
    }
    // Has to come last: the title depends on the actions that the switch has just set. For a type
    // that sets neither, both are undefined.
    claim.Title = claim.initTitle({ blockAction: claim.BlockAction, limitAction: claim.LimitAction });
  }

  /** Switches on "new PIN" when the reason is a forgotten PIN. */
  private _proposeNewPin(): void {
    // Works in one direction: choosing another reason afterwards leaves the switch on, and the
    // user can still turn it off.
    this.valueChanges('Reason')
      .pipe(
        filter((reason) => reason === pinReason),
        takeUntil(this.takeUntil$),
      )
      .subscribe(() => this.setFormValue('IsNewPin', true));
  }

  /** An empty field keeps the present limit of its period. */
  private _isDayAboveMonth({ DayLimit, Key, MonthLimit }: CardLimitViewModel): boolean {
    const { daykey = '', monthKey = '' } = cardLimitKinds.find(({ key }) => key === Key) ?? {};
    const [day, month] = [daykey, monthKey].map((name) => this.getFormValue(name));
    // A comparison needs a limit for both periods and at least one new amount. If both fields are
    // empty, the present limits are not questioned.
    if (!DayLimit || !MonthLimit || (isEmpty(day) && isEmpty(month))) return false;
    // With present limits of 1000 a day and 5000 a month, entering just 800 for the month compares
    // 1000 with 800 and reports a conflict. Entering 3000 compares 1000 with 3000 and passes.
    const most = isEmpty(day) ? DayLimit.max : day;
    // A daily value of noLimit is exempt from the comparison. Equal amounts pass, as only a
    // greater day is a conflict.
    return most !== noLimit && most > (isEmpty(month) ? MonthLimit.max : month);
  }

  private _updateLimits(claim: DocumentCorporateCardChangeModel): void {
    const isRestored = this.productAction === ProductAction.RestoreLimitsCard;
    // Set before the early return, because updateModel needs it for the title of both kinds of
    // claims.
    claim.LimitAction = isRestored ? limitAction.restore : limitAction.set;
    if (isRestored) return;
    claim.RemoveLimit = Boolean(this.getFormValue('RemoveLimit'));
    // Amounts typed before the switch was turned on are not sent.
    if (claim.RemoveLimit) return;
    // Empty fields are left out, while a zero is sent. With an empty day and 5000 for the month,
    // Limits contains just the month's key with 5000.
    claim.Limits = Object.fromEntries(
      this.limitControls.map((name) => [name, this.getFormValue(name)]).filter(([, value]) => !isEmpty(value)),
    );
  }

  private _updateSms(claim: DocumentCorporateCardChangeModel): void {
    claim.BlockAction = this.SmsAction;
    // Switching the service off needs neither a phone nor a recipient, so both stay unset.
    if (this.SmsAction === CardSmsInformAction.Disable) return;
    claim.SmsPhone = this.getFormValue('SmsPhone');
    claim.SmsWhoInform = this.getFormValue('SmsWhoInform');
  }
}

/**
 * The entries hold the code first, but the item's constructor takes the title first.
 */
function toItems(entries: [code: string, title: string][]): RadioButtonItemViewModel[] {
  return entries.map(([code, title]) => new RadioButtonItemViewModel(title, code));
}

/**
 * A test for falsy values would not do here, as it would also discard a limit of 0.
 */
function isEmpty(value: unknown): boolean {
  return value === null || value === undefined || value === '';
}
