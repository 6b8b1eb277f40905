import { ChangeDetectionStrategy, Component, effect, ElementRef, EventEmitter, OnDestroy, Output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { Platform } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { GoBackEventBaseService } from 'corvane/core/application/back/go-back-event-base.service';
import { ServerLinkService } from 'corvane/core/application/server-link.service';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { SkeletonComponent } from 'corvane/shared/components/skeleton/skeleton.component';
import { EscapeHtmlPipe } from 'corvane/shared/pipes/escape-html.pipe';
import { PossibleStartsService } from '../../payments/possible-starts.service';
import { DboSearchBaseComponent } from './dbo-search-base.component';
import { DboSearchService } from './dbo-search.service';
import { HeaderSearchPopupType } from './header-search-popup-type';

/** Higher than the app's own back action, which is disabled while the popup is open. */
const backPriority = 20;

/** The search box on the main page, with its results below. */
@Component({
  selector: 'app-dbo-search',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, EscapeHtmlPipe, ReactiveFormsModule, SkeletonComponent, TranslatePipe],
  host: { '(focusout)': 'leave($event)' },
  templateUrl: './dbo-search.component.html',
  styleUrl: './dbo-search.component.scss',
})
export class DboSearchComponent extends DboSearchBaseComponent implements OnDestroy {
  @Output() readonly isOpened = new EventEmitter<boolean>();

  protected readonly types = HeaderSearchPopupType;
  /** The top of the popup's content, just below the box. */
  protected top = 0;

  private _backButton?: Subscription;

  constructor(
    service: DboSearchService,
    links: ServerLinkService,
    starts: PossibleStartsService,
    private readonly _back: GoBackEventBaseService,
    private readonly _platform: Platform,
    private readonly _element: ElementRef<HTMLElement>,
  ) {
    super(service, links, starts);
    service.setPlatform('APP');
    effect(() => this._follow(this.isActive()));
  }

  override ngOnDestroy(): void {
    this._release();
    super.ngOnDestroy();
  }

  protected open(): void {
    if (this.isActive()) return;
    this.top = this._element.nativeElement.getBoundingClientRect().bottom;
    this.isActive.set(true);
    if (!this.defaultItems()) this.getDefaultItems();
  }

  protected close(): void {
    this.isActive.set(false);
    this._input?.nativeElement.blur();
  }

  /**
   * Closes the popup when the keyboard moves the focus out of it. After a tap outside there is no `relatedTarget`, but the tap closes the
   * popup anyway.
   */
  protected leave({ relatedTarget }: FocusEvent): void {
    if (relatedTarget instanceof Node && !this._element.nativeElement.contains(relatedTarget)) this.isActive.set(false);
  }

  /** The keyboards of phones don't report keys, but they all report the text that they are about to insert. */
  protected beforeInput(event: InputEvent): void {
    if (event.data !== ' ') return;
    const typed = this.searchControl.value;
    this.onSpacePress();
    if (this.searchControl.value === typed || !event.cancelable) return;
    // An iPhone drops a blank when the text has changed before it.
    event.preventDefault();
    this.searchControl.setValue(`${this.searchControl.value} `);
  }

  private _follow(isOpen: boolean): void {
    this._release();
    if (isOpen) {
      this._back.disableGoingBack(this);
      this._backButton = this._platform.backButton.subscribeWithPriority(backPriority, () => this.close());
    }
    this.isOpened.emit(isOpen);
  }

  private _release(): void {
    this._backButton?.unsubscribe();
    this._back.enableGoingBack(this);
  }
}
