import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnChanges, Output, SimpleChanges } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { States } from './states';

/**
 * A long list that the user opens step by step. The owner passes the whole list and draws the items that `onChange` emits inside this
 * element: one group of items, two, three, all of them, and then one again.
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

  get IsBtnVisible(): boolean {
    return (this.items?.length ?? 0) > this.options.visibleCount;
  }

  get isAllShown(): boolean {
    return this.state === States.ShownAll;
  }

  /** When the list is read again, the same number of items stays visible. */
  ngOnChanges({ options }: SimpleChanges): void {
    if (options) this.state = States.ShownSingleGroup;
    // Waits, as the owner is being drawn just now and can't take the items yet.
    queueMicrotask(() => this._show());
  }

  showNext(): void {
    this.state = this.isAllShown ? States.ShownSingleGroup : this.state + 1;
    this._show();
  }

  private _show(): void {
    const items = this.items ?? [];
    const count = (this.state + 1) * this.options.visibleCount;
    // All items are shown, so the next tap closes the list.
    if (count >= items.length && this.state !== States.ShownSingleGroup) this.state = States.ShownAll;
    this.onChange.emit(this.isAllShown ? items : items.slice(0, count));
  }
}
