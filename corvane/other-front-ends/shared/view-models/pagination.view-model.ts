import { Subject } from 'rxjs';

export interface PaginationOptions {
  pageSizeTitle?: string;
  showPageSize?: boolean;
}

/** The state of a pagination control. The control reports a new page or a new page size. */
export class PaginationViewModel {
  readonly PageChanged = new Subject<number>();
  readonly PageSizeChanged = new Subject<number>();
  PageSizeTitle?: string;
  ShowPageSize?: boolean;

  constructor({ pageSizeTitle, showPageSize }: PaginationOptions = {}) {
    if (pageSizeTitle) this.PageSizeTitle = pageSizeTitle;
    if (showPageSize === true) this.ShowPageSize = true;
  }
}
