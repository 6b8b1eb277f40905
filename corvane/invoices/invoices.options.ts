import { EndPoints } from 'corvane/app/app.end-points';

/** Paths below the client API; the bank's option set may move each of them. */
const paths = { getList: 'invoices/list', getPfd: 'invoices/pdf' };

type InvoicesEndPointsArgs = Partial<typeof paths>;

export class InvoicesEndPoints {
  private readonly _paths = { ...paths };

  /** The invoices or the acts of a period. */
  get GetList(): string {
    return EndPoints.ClientRestPath + this._paths.getList;
  }

  /** The printed form; the query `doc_ids` names the document. */
  get getPfd(): string {
    return EndPoints.ClientRestPath + this._paths.getPfd;
  }

  setOptions(options?: InvoicesEndPointsArgs): void {
    for (const key of Object.keys(paths) as (keyof typeof paths)[]) this._paths[key] = options?.[key] || this._paths[key];
  }
}

export class InvoicesModuleOptions {
  static readonly Instance = new InvoicesModuleOptions();

  readonly EndPoints = new InvoicesEndPoints();

  static setOptions(options?: { endpoints?: InvoicesEndPointsArgs }): void {
    InvoicesModuleOptions.Instance.EndPoints.setOptions(options?.endpoints);
  }
}
