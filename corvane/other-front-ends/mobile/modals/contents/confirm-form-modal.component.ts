import { AfterViewInit, Directive, ElementRef, OnDestroy } from '@angular/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';

/** The base of modal contents with a confirmation form: it adapts the container's width to the form. */
@Directive()
export class ConfirmFormModalComponent extends ModalBaseComponent implements AfterViewInit, OnDestroy {
  private _restyling?: ReturnType<typeof setTimeout>;

  constructor(protected readonly _element: ElementRef<HTMLElement>) {
    super();
  }

  ngAfterViewInit(): void {
    this._restyling = setTimeout(() => this._restyle(), 1);
  }

  ngOnDestroy(): void {
    clearTimeout(this._restyling);
  }

  private _restyle(): void {
    const modal = this._element.nativeElement.closest('.modal');
    modal?.classList.add('modal__confirm_width-auto');
    modal?.querySelector('.modal__close')?.classList.add('confirm__close', 'confirm__close_top-44');
  }
}
