import { Directive, ElementRef, Input, OnChanges } from '@angular/core';

/** The registers write the legal form in full; outside of signed documents it is shortened. */
const legalForms: [RegExp, string][] = [
  [/^общество с ограниченной ответственностью(?=\s|["«])/i, 'ООО'],
  [/^публичное акционерное общество(?=\s|["«])/i, 'ПАО'],
  [/^непубличное акционерное общество(?=\s|["«])/i, 'НАО'],
  [/^открытое акционерное общество(?=\s|["«])/i, 'ОАО'],
  [/^закрытое акционерное общество(?=\s|["«])/i, 'ЗАО'],
  [/^акционерное общество(?=\s|["«])/i, 'АО'],
  [/^индивидуальный предприниматель(?=\s)/i, 'ИП'],
];

/** Shows a company's name with the short legal form. */
@Directive({ selector: '[contragentNameFormat]' })
export class ContragentNameFormatDirective implements OnChanges {
  @Input() contragentNameFormat: string | null | undefined;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngOnChanges(): void {
    const name = (this.contragentNameFormat ?? '').trim();
    this._element.nativeElement.textContent = legalForms.reduce((text, [long, short]) => text.replace(long, short), name);
  }
}
