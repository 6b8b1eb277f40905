/*
 * Manages the form of a certificate: the choice of a contract, the report controls from the base
 * class and a list of line forms, one for each supporting document. The options given to
 * initialize are stored first, since both the controls and new lines are built from them. The
 * contract may be fixed beforehand by an id or by a declaration, and then it can't be changed.
 * Loading a certificate replaces the lines, and saving gathers them into the model again.
 */
import { LinesFormViewModel } from 'corvane/core/forms/lines/lines-form.view-model';
import type { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import type { PickableProduct } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { unmaskContractNumber } from '../contract-number';
import type { DealPassModel } from '../contracts/deal-pass.model';
import type { ConfDocModel } from '../declarations/conf-doc.model';
import type { EntitledPersonModel } from '../entitled-person.model';
import { CurrencyReportFormViewModel } from '../form/currency-report-form.view-model';
import { DocumentConfFormViewModel } from './document-conf-form.view-model';
import { DocumentConfModel, DocumentInqConfModel } from './document-inq-conf.model';
import type { ConfEntry, InqConfEntriesModel } from './inq-conf-entries.model';

/** The data that the form needs. */
export interface InqConfFormOptions {
  products: PickableProduct[];
  contracts: DealPassModel[];
  /** The declaration for which the certificate is created. */
  gtdConfDoc?: ConfDocModel;
  entries?: InqConfEntriesModel;
  countries: DictionaryBaseModel[];
  currencies: DictionaryBaseModel[];
  employees?: EntitledPersonModel[];
  limits?: AttachmentLimits;
}

/** The certificate of supporting documents for one contract. */
export class ContractInqConfFormViewModel extends CurrencyReportFormViewModel<DocumentInqConfModel, 'PsNumber'> {
  /**
   * Unset until initialize runs; getControls and _createLine must not be called before that.
   */
  private _options!: InqConfFormOptions;
  private _contracts: DealPassModel[] = [];
  /**
   * The number of the contract fixed beforehand, or '' when the user is to choose one.
   */
  private _number = '';
  /**
   * The callback is called only when a line is added, so _options may still be unset when this
   * field is created.
   */
  private readonly _lines = new LinesFormViewModel<DocumentConfFormViewModel>(this, 'ConfDocs', () => this._createLine());

  constructor(
    public ContractId?: DocumentId,
    readonly GtdConfDocId?: DocumentId,
    private readonly _isCorrection = false,
  ) {
    super(DocumentTypes.inq_conf_181, () => new DocumentInqConfModel(), 'Отправить');
  }

  get ConfDocs(): DocumentConfFormViewModel[] {
    return this._lines.Lines;
  }

  /** The company has no registered contract for which a certificate could be created. */
  get LacksContracts(): boolean {
    // A number preset from a declaration counts as a contract, even if the list is empty.
    return !this._contracts.length && !this.getFormValue('PsNumber');
  }

  override initialize(options: InqConfFormOptions): void {
    const { contracts, gtdConfDoc } = options;
    this._options = options;
    // The number is the value of the select, so a contract without one can't be offered.
    this._contracts = contracts.filter(({ DpNum }) => DpNum);
    // ContractId takes precedence over the declaration. If it isn't found among the contracts, the
    // number stays '' and the user can choose freely.
    this._number = this.ContractId
      ? (contracts.find(({ Id }) => String(Id) === String(this.ContractId))?.DpNum ?? '')
      : unmaskContractNumber(gtdConfDoc?.DpNum);
    super.initialize();
    // The form starts with one blank line, and setConfDoc below relies on it being at index 0.
    this.appendLineForm();
    if (gtdConfDoc) this.ConfDocs[0].setConfDoc(gtdConfDoc);
    this._startReport();
  }

  override getControls(): FormControlViewModel[] {
    const { employees = [], limits, products } = this._options;
    const contracts = this._contracts.map(({ CorrName, DpNum, DpNumWithMask }) => new SelectItemModel(DpNum, DpNumWithMask, CorrName));
    // The declaration's contract may be missing in the list, but the declaration contains its number.
    const isListed = !this._number || this._contracts.some(({ DpNum }) => DpNum === this._number);
    // The value is the unmasked number, like that of the other items, while the label shows the
    // number as the declaration has it.
    if (!isListed) contracts.push(new SelectItemModel(this._number, this._options.gtdConfDoc?.DpNum ?? this._number));
    return [
      new SelectFormControlViewModel('PsNumber', this._number || undefined, contracts, {
        label: 'Контракты',
        required: true,
        readonly: !!this._number,
        showDescription: true,
      }),
      ...this._getReportControls(employees, products, limits),
    ];
  }

  /**
   * With editMode the line keeps the id of its document; without it the line counts as a new one.
   * The correction flag is set last, so it holds even if the loaded document had none.
   */
  appendLineForm(line?: DocumentConfModel, editMode = false, correction = false): void {
    const added = this._lines.add(line, editMode);
    if (correction) added.setFcorrection();
  }

  /** A certificate needs at least one document. */
  removeLineForm(index: number): void {
    if (this.ConfDocs.length > 1) this._lines.removeAt(index);
  }

  override fromModel(certificate: DocumentInqConfModel, editMode = false): void {
    super.fromModel(certificate, editMode);
    this.setFormValue('PsNumber', certificate.PsNumber, true, false);
    // A certificate without documents keeps the line that is already there, so the form never ends
    // up with none.
    if (!certificate.ConfDocs.length) return;
    // Removes the blank line from initialize. Without this a certificate with 3 documents would
    // show 4 lines.
    this._lines.clear();
    for (const line of certificate.ConfDocs) this.appendLineForm(line, editMode, this._isCorrection);
  }

  override updateModel(certificate: DocumentInqConfModel): void {
    super.updateModel(certificate);
    certificate.ConfDocs = this._lines.toModels();
    certificate.PsNumber = this.getFormValue('PsNumber') ?? undefined;
    // A number known only from the declaration has no entry in the list, in which case the earlier
    // ContractId is kept.
    this.ContractId = this._contracts.find(({ DpNum }) => DpNum === certificate.PsNumber)?.Id ?? this.ContractId;
  }

  private _createLine(): DocumentConfFormViewModel {
    const { countries, currencies, entries } = this._options;
    // The bank's entries may be missing, and the line then gets empty lists to choose from.
    const toItems = (list: ConfEntry[] = []) => list.map(({ code, description }) => new SelectItemModel(code, code, description));
    return new DocumentConfFormViewModel(
      toItems(entries?.ConfDocTypes),
      toItems(entries?.DeliveryTypes),
      countries.map(({ Caption, Code = '', Name }) => new SelectItemModel(Code, Code, Caption ?? Name)),
      currencies,
    );
  }
}
