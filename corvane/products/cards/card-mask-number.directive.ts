import { Directive, ElementRef, Input, OnInit } from '@angular/core';

/** Shows a card by its last digits. It writes once: each card needs an element of its own. */
@Directive({ selector: '[cardMaskNumber]' })
export class CardMaskNumberDirective implements OnInit {
  @Input({ alias: 'cardMaskNumber', required: true }) cardNumber = '';
  /** What stands before the digits. */
  @Input() symbols = '';

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngOnInit(): void {
    this._element.nativeElement.textContent = this.symbols + this.cardNumber.slice(-4);
  }
}
