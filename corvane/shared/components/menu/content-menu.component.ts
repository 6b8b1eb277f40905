import { AnimationEvent } from '@angular/animations';
import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  ElementRef,
  Input,
  OnDestroy,
  ViewChild,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { OpenLayerDirective } from 'corvane/core/modals/layers/open-layer.directive';
import { OverPageDirective } from 'corvane/core/modals/layers/over-page.directive';
import { getFadeInAnimation, getTranslateYAnimation } from 'corvane/shared/animations/animations';

/**
 * The actions for a list item or a page, in a sheet at the bottom of the screen. Each action is a button with the class
 * `content-menu__item`.
 */
@Component({
  selector: 'kw-content-menu',
  changeDetection: ChangeDetectionStrategy.Eager,
  // The styles also apply to the actions, which belong to the host's template, and to the page, which must not scroll.
  encapsulation: ViewEncapsulation.None,
  imports: [OpenLayerDirective, OverPageDirective, TranslatePipe],
  animations: [getFadeInAnimation(), getTranslateYAnimation()],
  templateUrl: './content-menu.component.html',
  styleUrl: './content-menu.component.scss',
})
export class ContentMenuComponent implements OnDestroy {
  /** Draws the menu's button dark, for light surfaces. */
  @Input() inversion = false;

  ShowMenu = false;
  /** The layer over the page. It stays until the sheet has moved out. */
  hasLayer = false;

  private _scrollElement?: HTMLElement;

  /** Closes the menu after a tap on an action, even when the action stops the event. */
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

  /** Stops the event, as it would open the menu again, or the row around it. */
  closeMenu(event: Event): void {
    event.stopPropagation();
    this.close();
  }

  protected close(): void {
    if (!this.ShowMenu) return;
    this._leave();
    // An action may have led to another page, and then Angular no longer draws this one by itself.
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
