import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { HintComponent } from 'corvane/mobile/custom-alert/hint.component';
import { TableWithSortingSortType } from 'corvane/shared/view-models/table-with-sorting-sort-type';

export interface SortableColumn {
  name: string;
  /** The column's width as a share of the row. */
  size: number;
  /** The field to sort by; a column without one can't be sorted. */
  sortName?: string;
  sortType?: TableWithSortingSortType;
  disableSort?: boolean;
  customStyle?: Record<string, string>;
  hint?: string;
}

export interface SortableHeaderConfig {
  columns: SortableColumn[];
}

export interface TableSort {
  sortName: string;
  sortType?: TableWithSortingSortType;
  ascending: boolean;
}

/** The header of a table in the web front end. A second click on a column reverses its order. */
@Component({
  selector: 'table-header-with-sorting',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HintComponent, TranslatePipe],
  templateUrl: './table-header-with-sorting-web.component.html',
  styleUrl: './table-header-with-sorting-web.component.scss',
})
export class TableHeaderWithSortingWebComponent {
  @Input() config?: SortableHeaderConfig;
  @Output() readonly sortChange = new EventEmitter<TableSort>();

  ActiveColumn?: string;
  /** The columns whose last order was ascending. */
  private readonly _ascending = new Map<string, boolean>();

  isActive({ sortName }: SortableColumn): boolean {
    return !!sortName && sortName === this.ActiveColumn;
  }

  isAscending({ sortName = '' }: SortableColumn): boolean | undefined {
    return this._ascending.get(sortName);
  }

  sort(sortName?: string, sortType?: TableWithSortingSortType, disableSort?: boolean): void {
    if (!sortName || disableSort) return;
    const ascending = this.ActiveColumn !== sortName || !this._ascending.get(sortName);
    this._ascending.set(sortName, ascending);
    this.ActiveColumn = sortName;
    this.sortChange.emit({ sortName, sortType, ascending });
  }
}
