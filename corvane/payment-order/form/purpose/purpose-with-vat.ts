import { merge, Observable, takeUntil } from 'rxjs';

import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { changeFormatNdsDescription, createNdsPart, findNdsWords, findOtherNds, getNdsRateText, placeNds } from './nds-text';
import { atEnd, cutOut, WrittenParts } from './written-parts';

type VatField = 'Description' | 'NdsTypeId' | 'Amount';

interface VatForm {
  readonly ControlsMap: Record<VatField, FormControlViewModel>;
  readonly takeUntil$: Observable<unknown>;
  getFormValue(name: VatField): FormValue;
  setFormValue(name: 'Description' | 'NdsTypeId', value: FormValue, change: boolean, markAsTouched: boolean): void;
}

/** What differs between the forms. */
interface VatWays {
  /** Without it the text only names the rate. */
  withSum?: boolean;
  /** The user's words about another kind of VAT stay as they are until the kind or the amount changes. */
  keepsWords?: boolean;
  /** The bank may add the text by itself: then the form doesn't. */
  isLeftToBank?(): boolean;
}

/** The least that is left of a VAT text; less may be the end of the user's own words, such as "без НДС". */
const shortestCut = 6;

/**
 * The purpose of a payment with its text about VAT. The text follows the kind of VAT and the amount, and takes the place of what the user
 * has written about VAT; the kind follows the user's words.
 */
export class PurposeWithVat {
  types: DictionaryNdsTypeModel[] = [];
  readonly written = new WrittenParts(this._form);
  /** The last text for the kind and the amount. The purpose is only changed when this text changes. */
  private _nds = '';

  constructor(
    private readonly _form: VatForm,
    private readonly _ways: VatWays = {},
  ) {}

  private get _hasSum(): boolean {
    return this._ways.withSum ?? true;
  }

  /** `complete` adds what else belongs to the purpose, when the user has typed over it. */
  start(complete = (text: string) => this.complete(text)): void {
    const { Amount, Description, NdsTypeId } = this._form.ControlsMap;
    const { takeUntil$ } = this._form;
    merge(NdsTypeId.ValueChanges, Amount.ValueChanges)
      .pipe(takeUntil(takeUntil$))
      .subscribe(() => this.update());
    Description.OnBlur.pipe(takeUntil(takeUntil$)).subscribe(() => {
      if (!this.written.text) return;
      this._followWords();
      const text = complete(this.written.text);
      if (text !== this.written.text) this.written.text = text;
    });
  }

  find(id?: DictionaryNdsTypeModel['Id'] | null): DictionaryNdsTypeModel | undefined {
    return this.types.find(({ Id }) => String(Id) === String(id));
  }

  /** The user writes the text of an individual rate. */
  isIndividual(id?: DictionaryNdsTypeModel['Id'] | null): boolean {
    return this.find(id)?.UniqueCode === NdsTypesUniqueCodes.INDIVIDUAL_NDS;
  }

  update(id: DictionaryNdsTypeModel['Id'] | null = this._form.getFormValue('NdsTypeId'), amount = this._form.getFormValue('Amount')): void {
    const nds = this._createPart(this.find(id), amount);
    if (nds === this._nds || this._ways.isLeftToBank?.()) return;
    this._nds = nds;
    const { text } = this.written;
    const words = findNdsWords(text, this.types);
    // The user may have added the sum to a text without it.
    if (this.written.has('nds') && words.startsWith(this.written.get('nds').trim())) this.written.remember('nds', withBlank(words, text));
    // The former text may have been at the beginning or in brackets, without a blank before it.
    const hasBlank = /^( |$)/.test(this.written.get('nds'));
    const part = hasBlank ? nds : nds.trim();
    this.written.write('nds', part, (text) => this.place(text), cutOut);
  }

  /** The purpose already tells about this kind and amount, by these words: only a change of them is written. */
  settle(type?: DictionaryNdsTypeModel, amount?: number | null, words?: string): void {
    this._nds = this._createPart(type, amount);
    this.written.remember('nds', words ?? this._nds);
  }

  /** Puts the VAT text in the place of what the purpose says about VAT, or at its end. */
  place(text: string): string {
    const nds = this.written.get('nds');
    if (text.includes(nds) || !this.written.takeOff(text)) return text;
    const placed = placeNds(this.types)(text, ` ${nds.trim()}`);
    this.written.remember('nds', withBlank(nds.trim(), placed));
    return placed;
  }

  /** Adds the VAT text that is missing, unless the purpose is empty or the user has written about VAT. */
  complete(text: string): string {
    if (this._ways.isLeftToBank?.()) return text;
    const cut = this._findCut(text);
    if (cut) return atEnd(text.slice(0, -cut.length), this._nds);
    return findNdsWords(text, this.types) ? text : this.place(text);
  }

  /** Chooses the kind of VAT that the user has written about. Beside the form's own text the purpose may name the VAT of something else. */
  private _followWords(): void {
    const { text } = this.written;
    const [chosen, amount] = [this._form.getFormValue('NdsTypeId'), this._form.getFormValue('Amount')];
    if (!chosen || this.isIndividual(chosen) || this.written.has('nds') || this._findCut(text)) return;
    const words = findNdsWords(text, this.types);
    const other = findOtherNds(text, this.types, chosen);
    // The user's own sum of VAT stays, unless it is the one that the form writes.
    const isSame = this._hasSum && !!this._nds && changeFormatNdsDescription(text).includes(this._nds.trim());
    if (this.isIndividual(other?.Id) && isSame) return void (this.written.text = this.place(text));
    if (this.isIndividual(other?.Id)) this.settle(other, amount);
    else if (words && this._ways.keepsWords) this.settle(other ?? this.find(chosen), amount, withBlank(words, text));
    if (other) this._form.setFormValue('NdsTypeId', other.Id, true, false);
  }

  /** What is left of the form's text after the user has deleted its end. */
  private _findCut(text: string): string {
    if (this.written.get('nds') !== this._nds || this.written.has('nds')) return '';
    for (let length = this._nds.length - 1; length >= shortestCut; length--)
      if (text.endsWith(this._nds.slice(0, length))) return this._nds.slice(0, length);
    return '';
  }

  private _createPart(type?: DictionaryNdsTypeModel, amount?: number | null): string {
    if (this._hasSum) return createNdsPart(type, amount);
    const rate = getNdsRateText(type);
    return rate && ` ${rate}`;
  }
}

/** The words with the blank before them, as the next text has one, too. */
export const withBlank = (words: string, text: string) => (words && text.includes(` ${words}`) ? ` ${words}` : words);
