import { Directive, ElementRef, Input, OnInit } from '@angular/core';

/** Neither the page nor the elements around this one hear of the named event. */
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
