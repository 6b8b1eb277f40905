import { Directive, ElementRef, Input, OnInit } from '@angular/core';

/** Shows the last digits of a card number. The text is written only once, so each card needs its own element. */
@Directive({ selector: '[cardMaskNumber]' })
export class CardMaskNumberDirective implements OnInit {
  @Input({ alias: 'cardMaskNumber', required: true }) cardNumber = '';
  /** The text before the digits. */
  @Input() symbols = '';

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngOnInit(): void {
    this._element.nativeElement.textContent = this.symbols + this.cardNumber.slice(-4);
  }
}
