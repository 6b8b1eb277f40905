import { takeUntil } from 'rxjs';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { SwitchToggleTypes } from 'corvane/form-controls/view-models/switch-toggle-types';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { DocumentCardB2cModel } from './document-card-b2c.model';
import { payoutTypes } from './payout-types';

/** The kinds of payments that the company wants to make to the cards of individuals. */
export class CorporateCardB2CFormViewModel extends DocumentCreateFormViewModel<DocumentCardB2cModel> {
  /** Undefined while the card is only being ordered. */
  card?: CardModel;
  B2CTypeControls: FormControlViewModel[] = [];

  constructor() {
    super(DocumentTypes.doc_card_b2c, DocumentModules.rozuvoz, () => new DocumentCardB2cModel());
    this.NeedButtons = [new ButtonViewModel(DocumentActions.save_and_sign, 'Отправить', 10)];
    this.ButtonModels = this.NeedButtons;
  }

  /** True when at least one kind of payment is selected and the kind "other" has a name. */
  get IsValid(): boolean {
    return this.getB2CTypes().length > 0 && (!this.getFormValue('Other') || Boolean(this._other));
  }

  /** What is missing while the form isn't valid. */
  get obstacle(): string {
    if (this.IsValid) return '';
    return this.getFormValue('Other') ? 'Заполните поле «Вид выплат»' : 'Выберите хотя бы один вид выплат';
  }

  private get _other(): string {
    return this.getFormValue('Other') ? String(this.getFormValue('OtherType') ?? '').trim() : '';
  }

  override initialize(): void {
    super.initialize();
    this.valueChanges('Other')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((isOther) => this.ControlsMap['OtherType'].replaceOptions({ required: Boolean(isOther) }));
  }

  override getControls(): FormControlViewModel[] {
    const toggle = (name: string, label: string) =>
      new SwitchToggleFormControlViewModel(name, false, { label, type: SwitchToggleTypes.Reverse });
    this.B2CTypeControls = Object.entries(payoutTypes).map(([name, label]) => toggle(name, label));
    return [
      ...this.B2CTypeControls,
      toggle('Other', 'Другое'),
      // No semicolons, as they separate the kinds.
      new TextFormControlViewModel('OtherType', '', { label: 'Вид выплат', maxLength: 100, regexpReplaceMask: /;/g }),
    ];
  }

  resetForm(): void {
    this.reset();
  }

  /** The names of the selected kinds. */
  get B2cPayments(): string[] {
    return [...this._chosen.map(({ Label }) => Label), this._other].filter(Boolean);
  }

  /** The codes of the selected kinds for the bank. */
  getB2CTypes(): string {
    return [...this._chosen.map(({ Name }) => Name), this._other].filter(Boolean).join(';');
  }

  override updateModel(claim: DocumentCardB2cModel): void {
    claim.CardId = this.card?.Id;
    claim.AccNumber = this.card?.Number;
    claim.CardNumber = this.card?.CardNumber;
    claim.CardHolder = this.card?.CardHolder;
    claim.Types = this.getB2CTypes();
  }

  private get _chosen(): FormControlViewModel[] {
    return this.B2CTypeControls.filter(({ CurrentValue }) => CurrentValue);
  }
}
