import { Directive, ElementRef, OnDestroy, OnInit } from '@angular/core';

/** Reports each click in the document before the clicked element does, so that no handler can stop it. */
@Directive()
export abstract class DocumentClickDirective implements OnInit, OnDestroy {
  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngOnInit(): void {
    document.addEventListener('click', this._listener, true);
  }

  ngOnDestroy(): void {
    document.removeEventListener('click', this._listener, true);
  }

  protected abstract onDocumentClick(event: MouseEvent, isInside: boolean): void;

  private readonly _listener = (event: MouseEvent) =>
    this.onDocumentClick(event, this._element.nativeElement.contains(event.target as Node | null));
}
