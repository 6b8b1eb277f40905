import { Directive, ElementRef, Input, OnChanges } from '@angular/core';

/** How a name is written where it isn't signed: the registers spell the legal form out. */
const legalForms: [RegExp, string][] = [
  [/^общество с ограниченной ответственностью(?=\s|["«])/i, 'ООО'],
  [/^публичное акционерное общество(?=\s|["«])/i, 'ПАО'],
  [/^непубличное акционерное общество(?=\s|["«])/i, 'НАО'],
  [/^открытое акционерное общество(?=\s|["«])/i, 'ОАО'],
  [/^закрытое акционерное общество(?=\s|["«])/i, 'ЗАО'],
  [/^акционерное общество(?=\s|["«])/i, 'АО'],
  [/^индивидуальный предприниматель(?=\s)/i, 'ИП'],
];

/** Writes a company's name into its element, with the short legal form. */
@Directive({ selector: '[contragentNameFormat]' })
export class ContragentNameFormatDirective implements OnChanges {
  @Input() contragentNameFormat: string | null | undefined;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngOnChanges(): void {
    const name = (this.contragentNameFormat ?? '').trim();
    this._element.nativeElement.textContent = legalForms.reduce((text, [long, short]) => text.replace(long, short), name);
  }
}
