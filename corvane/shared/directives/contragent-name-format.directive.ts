/*
 * Each change of the bound name replaces the element's whole text with the shortened, trimmed
 * form; being set through textContent, any markup in it shows as plain characters.
 */
import { Directive, ElementRef, Input, OnChanges } from '@angular/core';

import { shortenLegalForm } from 'corvane/core/utils/company-name.utils';

/** Shows a company's name with the short legal form. */
@Directive({ selector: '[contragentNameFormat]' })
export class ContragentNameFormatDirective implements OnChanges {
  @Input() contragentNameFormat: string | null | undefined;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngOnChanges(): void {
    this._element.nativeElement.textContent = shortenLegalForm(this.contragentNameFormat).trim();
  }
}
