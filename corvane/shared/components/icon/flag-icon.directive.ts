import { Directive, ElementRef, Input } from '@angular/core';

/** Shows a country's flag in its element. The pictures belong to the class `flag_icon` in the global styles. */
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
