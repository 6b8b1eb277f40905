import { Subject } from 'rxjs';

import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';

export interface RenameExecutorOptions extends FormControlOptions {
  /** Shows the name in « and ». */
  withQuotes?: boolean;
  withoutPen?: boolean;
  /** A tap on the name starts editing. */
  clickEditEnable?: boolean;
}

/** The name of a product that the user can change. */
export class RenameExecutorViewModel {
  readonly WithoutPen: boolean;
  readonly ClickEditEnable: boolean;
  readonly TextControlOptions: RenameExecutorOptions;
  /** Emits true after each change of the name. */
  readonly OnUpdatingName = new Subject<boolean>();

  constructor(
    readonly Id: string,
    private readonly _title: string,
    private _alias?: string | null,
    options?: RenameExecutorOptions | null,
    /** "true" or "false"; undefined when the product can't be shared. */
    public sharedAccess?: string,
  ) {
    this.TextControlOptions = options ?? {};
    this.WithoutPen = Boolean(options?.withoutPen);
    this.ClickEditEnable = Boolean(options?.clickEditEnable);
  }

  get Title(): string {
    return this._alias || this._title;
  }

  get FormattedTitle(): string {
    return this.TextControlOptions.withQuotes ? `«${this.Title}»` : this.Title;
  }

  updateAlias(alias: string): void {
    this._alias = alias;
    this.OnUpdatingName.next(true);
  }

  updateSharedAccess(value?: string): void {
    this.sharedAccess = value;
  }
}
