import { Directive, ElementRef, Input } from '@angular/core';

/** Fills its element with a country's flag. The pictures stand in the global styles of the class `flag_icon`. */
@Directive({ selector: '[flagIcon]' })
export class FlagIconDirective {
  countryCode = '';

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  @Input() set flagIcon(code: string | null | undefined) {
    if (!code || code === this.countryCode) return;
    this.countryCode = code;
    const flag = document.createElement('div');
    flag.setAttribute('class', `flag_icon ${code}`);
    this._element.nativeElement.replaceChildren(flag);
  }
}
