import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnChanges, Output, SimpleChanges } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { States } from './states';

/** At most so many items are added after the third group, as drawing thousands at once would freeze the page. */
const mostAdded = 100;

/**
 * A long list that the user opens step by step. The owner passes the whole list and draws the items that `onChange` emits inside this
 * element: one group of items, two, three, all of them, and then one again. A very long list opens in further steps.
 */
@Component({
  selector: 'kw-loadmore-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  templateUrl: './loadmore-list.component.html',
  styleUrl: './loadmore-list.component.scss',
})
export class LoadmoreListComponent<T> implements OnChanges {
  @Input() items?: T[] | null = [];
  @Input() options: { visibleCount: number } = { visibleCount: 10 };
  @Output() readonly onChange = new EventEmitter<T[]>();

  state = States.ShownSingleGroup;

  /** How many items more than three groups the user has opened. */
  private _added = 0;
  private _shown = 0;

  get IsBtnVisible(): boolean {
    return (this.items?.length ?? 0) > this.options.visibleCount;
  }

  get isAllShown(): boolean {
    return this.state === States.ShownAll;
  }

  /** When the list is read again, the same number of items stays visible. */
  ngOnChanges({ options }: SimpleChanges): void {
    if (options) this._close();
    const isMuchLonger = (this.items?.length ?? 0) > this._shown + mostAdded;
    if (this.isAllShown && isMuchLonger) this.state = States.ShownThreeGroups;
    // Waits, as the owner is being drawn just now and can't take the items yet.
    queueMicrotask(() => this._show());
  }

  showNext(): void {
    if (this.isAllShown) this._close();
    else if (this.state < States.ShownThreeGroups) this.state++;
    else this._added += mostAdded;
    this._show();
  }

  private _close(): void {
    this.state = States.ShownSingleGroup;
    this._added = 0;
  }

  private _show(): void {
    const items = this.items ?? [];
    const count = (this.state + 1) * this.options.visibleCount + this._added;
    // All items are shown, so the next tap closes the list.
    if (count >= items.length && this.state !== States.ShownSingleGroup) this.state = States.ShownAll;
    const shown = this.isAllShown ? items : items.slice(0, count);
    this._shown = shown.length;
    this.onChange.emit(shown);
  }
}
