import { AnimationEvent } from '@angular/animations';
import { ChangeDetectionStrategy, ChangeDetectorRef, Component, ElementRef, Input, OnDestroy, ViewChild, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { OpenLayerDirective } from 'corvane/core/modals/layers/open-layer.directive';
import { OverPageDirective } from 'corvane/core/modals/layers/over-page.directive';
import { getFadeInAnimation, getTranslateYAnimation } from 'corvane/shared/animations/animations';

/** The actions of a list item or a page, in a sheet from the bottom of the screen. Each is a button with the class `content-menu__item`. */
@Component({
  selector: 'kw-content-menu',
  changeDetection: ChangeDetectionStrategy.Eager,
  // The actions belong to the host's template and the scroll lock to the page.
  encapsulation: ViewEncapsulation.None,
  imports: [OpenLayerDirective, OverPageDirective, TranslatePipe],
  animations: [getFadeInAnimation(), getTranslateYAnimation()],
  templateUrl: './content-menu.component.html',
  styleUrl: './content-menu.component.scss',
})
export class ContentMenuComponent implements OnDestroy {
  /** A dark sign for light surfaces. */
  @Input() inversion = false;

  ShowMenu = false;
  /** The menu's place over the page, which stays until the sheet has moved out. */
  hasLayer = false;

  private _scrollElement?: HTMLElement;

  /** An action may keep its tap to itself; the menu closes all the same. */
  @ViewChild('layer') set layer(layer: ElementRef<HTMLElement> | undefined) {
    layer?.nativeElement.addEventListener('click', () => setTimeout(() => this.close()), true);
  }

  constructor(private readonly _changes: ChangeDetectorRef) {}

  ngOnDestroy(): void {
    this._leave();
  }

  openMenu(event: Event): void {
    const { body, documentElement } = document;
    if (this._scrollElement !== body) this._scrollElement = body.scrollTop ? body : documentElement;
    event.stopPropagation();
    this._scrollElement.classList.add('scroll_disabled');
    this.ShowMenu = true;
    this.hasLayer = true;
  }

  /** The tap stays here: it would open the menu again, or the row around it. */
  closeMenu(event: Event): void {
    event.stopPropagation();
    this.close();
  }

  protected close(): void {
    if (!this.ShowMenu) return;
    this._leave();
    // An action may have led to another page: then nobody draws this one any more.
    this._changes.detectChanges();
  }

  /** The sheet has moved out. */
  protected onMoved({ toState }: AnimationEvent): void {
    if (toState === 'void' && !this.ShowMenu) this.hasLayer = false;
  }

  private _leave(): void {
    this.ShowMenu = false;
    this._scrollElement?.classList.remove('scroll_disabled');
  }
}
