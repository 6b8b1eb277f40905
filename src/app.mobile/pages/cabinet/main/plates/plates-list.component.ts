/*
 * Draws the first part of a list of plates and lengthens it on demand. The items setter cuts the
 * list to _count plates, and while some are left over the template keeps an invisible marker near
 * the end. ngAfterViewChecked keeps an IntersectionObserver on that marker; when it comes into
 * view, _grow raises _count, cuts the list again and emits the new length. Without
 * IntersectionObserver the whole list is drawn at once.
 */
import {
  AfterViewChecked,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  EventEmitter,
  Input,
  NgZone,
  OnDestroy,
  Output,
  ViewChild,
} from '@angular/core';

import { CreditPlatesSmallItemMobileComponent } from 'corvane/products/credits/components/credit-plates-small-item-mobile.component';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { DepositPlatesSmallItemComponent } from 'corvane/products/deposits/components/deposit-plates-small-item.component';
import { getPlateKey } from 'corvane/products/products-list/components/small-plates-host';
import { AccountPlatesSmallItemComponent } from './account-plates-small-item.component';
import { ProductPlateItemViewModel } from './product-plate-item.view-model';

/** How many plates are drawn at a time, so that a tap that opens the list waits only for these. */
export const platesAtOnce = 4;

/**
 * A list of plates, each drawn by the component of its kind. A company may have hundreds, so further ones are added while the user scrolls.
 */
@Component({
  selector: 'plates-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AccountPlatesSmallItemComponent, CreditPlatesSmallItemMobileComponent, DepositPlatesSmallItemComponent],
  template: `
    @for (item of shown; track getKey(item)) {
      @switch (item.Model.GroupName) {
        @case ('account') {
          <account-plate-small-item [model]="item" />
        }
        @case ('deposit') {
          <deposit-plate-small-item [model]="asDeposit(item)" />
        }
        @default {
          <credit-plate-small-item [model]="asCredit(item)" />
        }
      }
    }
    @if (shown.length < items.length) {
      <span #ahead class="ahead"></span>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }

    account-plate-small-item,
    credit-plate-small-item,
    deposit-plate-small-item {
      display: block;
    }

    /* Plates outside the screen aren't drawn. The first ones always are, so that the blocks below don't jump. */
    :host > :nth-child(n + 3):not(.ahead) {
      content-visibility: auto;
      contain-intrinsic-size: auto 92px;
    }

    :host > * + *:not(.ahead) {
      border-top: 1px solid var(--border);
    }

    /* Reaches far above the end of the list, so that the next plates are added before the user gets there. */
    .ahead {
      position: absolute;
      bottom: 0;
      left: 0;
      width: 1px;
      height: 1200px;
      max-height: 100%;
      pointer-events: none;
    }
  `,
})
export class PlatesListComponent implements AfterViewChecked, OnDestroy {
  /** How many plates are drawn after further ones have been added. */
  @Output() readonly grow = new EventEmitter<number>();

  /**
   * The beginning of _items, up to _count. The template compares the two lengths to decide whether
   * the marker is needed.
   */
  protected shown: ProductPlateItemViewModel[] = [];
  /**
   * Tracking by key lets Angular keep a drawn plate when the page passes new view models for the
   * same products.
   */
  protected readonly getKey = ({ Model }: ProductPlateItemViewModel) => getPlateKey(Model);

  private _items: ProductPlateItemViewModel[] = [];
  private _count = platesAtOnce;
  /**
   * The marker that is being observed; undefined makes the next check start observing again.
   */
  private _watched?: HTMLElement;
  private readonly _watcher?: IntersectionObserver;

  /**
   * Undefined once all plates are drawn, as the template then leaves the marker out.
   */
  @ViewChild('ahead') private readonly _ahead?: ElementRef<HTMLElement>;

  constructor(private readonly _zone: NgZone) {
    // Nothing would ever ask for more plates here, so the count has no limit. Otherwise only the
    // newest entry of a batch counts, and growing runs inside the zone so that the new plates are
    // drawn.
    if (typeof IntersectionObserver === 'undefined') this._count = Infinity;
    else this._watcher = new IntersectionObserver((entries) => entries.at(-1)?.isIntersecting && this._zone.run(() => this._grow()));
  }

  @Input()
  get items(): ProductPlateItemViewModel[] {
    return this._items;
  }
  /**
   * A longer list keeps the count it has reached, so new data doesn't shorten it under a scrolling
   * user: after growing to 8, a fresh list of 10 still shows 8.
   */
  set items(items: ProductPlateItemViewModel[]) {
    this._items = items;
    // When the list is closed and opened again, it begins with its first plates.
    if (items.length <= platesAtOnce && this._watcher) this._count = platesAtOnce;
    this.shown = items.slice(0, this._count);
  }

  ngAfterViewChecked(): void {
    const ahead = this._ahead?.nativeElement;
    // Runs after every check of the view, so it stops early while the marker is the same. After
    // _grow has cleared _watched, the same marker passes and is observed anew, which reports its
    // position again even if it never left the screen.
    if (ahead === this._watched) return;
    // Drops the former marker first, so that no more than one is observed.
    this._watcher?.disconnect();
    if (ahead) this._watcher?.observe(ahead);
    this._watched = ahead;
  }

  ngOnDestroy(): void {
    this._watcher?.disconnect();
  }

  protected asDeposit(item: ProductPlateItemViewModel): ProductPlateItemViewModel<DepositModel> {
    return item as ProductPlateItemViewModel<DepositModel>;
  }

  /**
   * Changes the type only. The template's default case leads here, so any group other than
   * 'account' and 'deposit' is drawn as a credit.
   */
  protected asCredit(item: ProductPlateItemViewModel): ProductPlateItemViewModel<CreditModel | CreditLineModel> {
    return item as ProductPlateItemViewModel<CreditModel | CreditLineModel>;
  }

  private _grow(): void {
    this._count += platesAtOnce;
    // The count may exceed the list, as slice stops at its end: 10 items are shown as 4, then 8,
    // then 10, and the last emitted number is 10, not 12.
    this.shown = this._items.slice(0, this._count);
    // Watches again from the start, as the next plates may be needed at once.
    this._watched = undefined;
    this.grow.emit(this.shown.length);
  }
}
