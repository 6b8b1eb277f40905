import { merge, Observable, takeUntil } from 'rxjs';

import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import {
  changeFormatNdsDescription,
  createNdsPart,
  deniesNds,
  findFreeNdsWords,
  findKeptNdsSum,
  findNdsWords,
  findOtherNds,
  getNdsRateText,
  getNdsSum,
  namesNdsRate,
  namesNdsSum,
  placeNds,
  tellsNds,
} from './nds-text';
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
  /** Also the user's words that the form knows stay as they are until the kind or the amount changes. */
  keepsWords?: boolean;
  /** The bank may add the text by itself: then the form doesn't. */
  isLeftToBank?(): boolean;
}

/** "Аренда, в том числе НДС 20%" and "Аренда, НДС 20%" lack the sum. */
const withoutSum = /(?:\s+(?:в\s+том\s+числе|в\s*т\.?\s*ч\.?)|(?<=[,;]))\s*НДС\s*\(?(\d+)\s*%\)?\.?$/i;
/** The least that is left of a VAT text; less may be the end of the user's own words, such as "без НДС". */
const shortestCut = 6;

/**
 * The purpose of a payment with its text about VAT. The text follows the kind of VAT and the amount, also where the user has written it in
 * words that the form knows. A purpose that speaks about VAT in any other words stays as it is; the kind follows the user's words.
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

  /** The text of the chosen kind, if the purpose speaks about VAT in words that stay and that don't say the same. */
  get unplacedNds(): string {
    const { text } = this.written;
    const [type, amount] = [this.find(this._form.getFormValue('NdsTypeId')), this._form.getFormValue('Amount')];
    if (!type || this.isIndividual(type.Id) || this._ways.isLeftToBank?.() || !tellsNds(text) || this._findCut(text)) return '';
    const hasSum = this._hasSum && !!amount;
    const nds = hasSum ? createNdsPart(type, amount).trim() : getNdsRateText(type);
    if (text.toLowerCase().includes(nds.toLowerCase())) return '';
    if (type.UniqueCode === NdsTypesUniqueCodes.WITHOUT_NDS) return deniesNds(text) ? '' : nds;
    // "В т.ч. НДС 166,67 руб." needs no rate while its sum is right.
    const isSumAlone = hasSum && !!findNdsWords(text, this.types) && !findFreeNdsWords(text);
    const hasRate = isSumAlone || namesNdsRate(text, parseInt(type.NdsRate ?? '', 10));
    const isNamed = hasRate && (!hasSum || namesNdsSum(text, getNdsSum(type, amount)));
    return isNamed ? '' : nds;
  }

  /** `complete` adds what else belongs to the purpose, when the user has typed over it. */
  start(complete = (text: string) => this.complete(text)): void {
    const { Amount, Description, NdsTypeId } = this._form.ControlsMap;
    const { takeUntil$ } = this._form;
    merge(NdsTypeId.ValueChanges, Amount.ValueChanges)
      .pipe(takeUntil(takeUntil$))
      .subscribe(() => this.update());
    // Who only looks at the purpose changes nothing.
    let former = '';
    Description.Focus.pipe(takeUntil(takeUntil$)).subscribe(() => (former = this.written.text));
    Description.OnBlur.pipe(takeUntil(takeUntil$)).subscribe(() => {
      if (!this.written.text || this.written.text === former) return;
      this._giveWay();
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
    // The former text may have become the beginning of words that stay.
    if (this.written.has('nds') && findKeptNdsSum(text).startsWith(this.written.get('nds').trim())) this.written.remember('nds', '');
    // The former text may have been at the beginning or in brackets, without a blank before it.
    const hasBlank = /^( |$)/.test(this.written.get('nds'));
    const part = hasBlank ? nds : nds.trim();
    this.written.write('nds', part, (text) => this.place(text), cutOut);
  }

  /** This kind and amount belong to the purpose, whatever it says about VAT: only a change of them is written. */
  settle(type?: DictionaryNdsTypeModel, amount?: number | null, text?: string): void {
    this._nds = this._createPart(type, amount);
    const purpose = text ?? this._nds;
    const words = findNdsWords(purpose, type ? [type, ...this.types] : this.types);
    // The form's text comes when the user has deleted other words about VAT, but a purpose that says nothing stays so.
    const later = tellsNds(purpose) ? this._nds.trim() : '';
    this.written.remember('nds', this._nds && withBlank(words || later, purpose));
  }

  /** Puts the VAT text in the place of what the purpose says about VAT, or at its end. */
  place(text: string): string {
    const nds = this.written.get('nds');
    if (text.includes(nds) || !this.written.takeOff(text)) return text;
    const cut = this._findCut(text);
    if (cut) return atEnd(text.slice(0, -cut.length), nds);
    const placed = placeNds(this.types)(text, ` ${nds.trim()}`);
    if (placed.includes(nds.trim())) this.written.remember('nds', withBlank(nds.trim(), placed));
    return placed;
  }

  /** Adds the VAT text that is missing, unless the purpose is empty or the user has written about VAT. */
  complete(text: string): string {
    if (this._ways.isLeftToBank?.()) return text;
    return findNdsWords(text, this.types) && !this._findCut(text) ? text : this.place(text);
  }

  /**
   * The form's text goes when the user has written about VAT in front of it, unless only the form's text has the sum. Behind a comma it is
   * about something else, but not behind the point of "100 руб. за май".
   */
  private _giveWay(): void {
    if (!this.written.has('nds')) return;
    const { text } = this.written;
    const [own] = text.split(this.written.get('nds'));
    const known = findNdsWords(own, this.types) || findKeptNdsSum(own);
    const words = known || findFreeNdsWords(own);
    const isApart = !words || /^\.\s*[А-ЯЁ]|.[,;.]\s*[А-ЯЁа-яё]/.test(own.slice(own.lastIndexOf(words) + words.length - 1));
    if (!isApart && (known || findOtherNds(own, this.types, this._form.getFormValue('NdsTypeId'))))
      this.written.text = cutOut(text, this.written.get('nds'));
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
    else if (words && this._ways.keepsWords) this.settle(other ?? this.find(chosen), amount, text);
    if (other) this._form.setFormValue('NdsTypeId', other.Id, true, false);
  }

  /** What is left of the form's text after the user has deleted its end, or the same in the user's words. */
  private _findCut(text: string): string {
    if (this.written.get('nds') !== this._nds || this.written.has('nds')) return '';
    const [words, rate] = withoutSum.exec(text) ?? [];
    if (words && this._nds.includes(` ${rate}%`)) return words;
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
