import { ChangeDetectionStrategy, Component, ElementRef, HostListener } from '@angular/core';

import { ScrollToControlService } from './scroll-to-control.service';

/** Frames the form of a page and tells its fields where the page scrolls. */
@Component({
  selector: 'scroll-to-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: '<ng-content />',
  styles: ':host { display: block; }',
})
export class ScrollToControlComponent {
  constructor(
    private readonly _host: ElementRef<HTMLElement>,
    private readonly _scrollToControl: ScrollToControlService,
  ) {}

  /** Several pages stay alive at once; the one whose field takes the focus is in use. */
  @HostListener('focusin')
  async register(): Promise<void> {
    const content = this._host.nativeElement.closest<HTMLElement & { getScrollElement?: () => Promise<HTMLElement> }>('ion-content');
    const container = (await content?.getScrollElement?.()) ?? content;
    const navbar = content?.closest('.ion-page')?.querySelector<HTMLElement>('ion-header');
    this._scrollToControl.ContainerScrollingElRef = container;
    this._scrollToControl.NavbarElRef = container && navbar && covers(navbar, container) ? navbar : null;
  }
}

/** Most pages scroll below their bar; only a full-screen page scrolls behind it. */
function covers(navbar: HTMLElement, container: HTMLElement): boolean {
  return navbar.getBoundingClientRect().bottom > container.getBoundingClientRect().top;
}
