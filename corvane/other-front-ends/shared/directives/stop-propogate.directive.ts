import { Directive, ElementRef, Input, OnInit } from '@angular/core';

/** Stops the named event, so that the elements around this one don't get it. */
@Directive({ selector: '[stopPropogate]' })
export class StopPropogateDirective implements OnInit {
  @Input() stopPropogate = '';

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngOnInit(): void {
    if (!this.stopPropogate) return;
    this._element.nativeElement.addEventListener(this.stopPropogate, (event) => {
      event.preventDefault();
      event.stopPropagation();
    });
  }
}
