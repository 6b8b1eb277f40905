import { booleanAttribute, Directive, ElementRef, inject, Input } from '@angular/core';

import { ScrollToControlService } from 'corvane/core/forms/scroll-to-control/scroll-to-control.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormControlComponent } from './form-control.component';

/** In milliseconds. The on-screen keyboard needs this long to open. */
const keyboardDelay = 300;
const spaceAbove = 16;

/** The base of all controls on the phone. It knows whether the field has the focus, and can scroll it into view. */
@Directive()
export abstract class FormControlMobileComponent<
  TModel extends FormControlViewModel = FormControlViewModel,
> extends FormControlComponent<TModel> {
  @Input({ transform: booleanAttribute }) useScrollToControl = false;

  IsInputFocused = false;

  private readonly _host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly _scrollToControl = inject(ScrollToControlService);

  override get isFocused(): boolean {
    return this.IsInputFocused;
  }

  override onfocus(event?: Event): void {
    this.IsInputFocused = true;
    super.onfocus(event);
    if (this.useScrollToControl) setTimeout(() => this.IsInputFocused && this.scrollIntoView(), keyboardDelay);
  }

  override onblur(event?: Event): void {
    this.IsInputFocused = false;
    super.onblur(event);
  }

  /** Scrolls the control right below the page's navigation bar, where the keyboard can't cover it. */
  private scrollIntoView(): void {
    const host = this._host.nativeElement;
    const container = this._scrollToControl.ContainerScrollingElRef;
    if (!container) return host.scrollIntoView({ block: 'center', behavior: 'smooth' });
    const distance = host.getBoundingClientRect().top - container.getBoundingClientRect().top;
    container.scrollBy({ top: distance - this._scrollToControl.NavbarHeight - spaceAbove, behavior: 'smooth' });
  }
}
