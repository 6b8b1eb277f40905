import { Injectable } from '@angular/core';
import { BehaviorSubject, filter, Observable, Subscription } from 'rxjs';

import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { ContragentViewModel } from 'corvane/contragent/list/contragent.view-model';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { companyEnd$ } from 'corvane/core/storage/company-holder';

/** The counterparty that the pages show. */
@Injectable()
export class ContragentContainerService {
  loader = false;
  /** Why there is nothing to show. */
  error?: ErrorModel;
  /** What a page knows of a counterparty that the next one is to create. */
  draft?: ContragentModel;

  private readonly _contragent = new BehaviorSubject<ContragentViewModel | null>(null);
  private _reading?: Subscription;

  constructor(private readonly _contragents: ContragentService) {
    companyEnd$.subscribe(() => {
      this.draft = undefined;
      this.refresh();
    });
  }

  get current(): ContragentViewModel | null {
    return this._contragent.value;
  }

  /** The counterparty, as soon as there is one, and all that take its place. */
  getContragent(update = false): Observable<ContragentViewModel> {
    if (update) this.update();
    return this._contragent.pipe(filter((contragent) => contragent !== null));
  }

  load(id: string): void {
    if (!id) return;
    this.refresh();
    this.loader = true;
    this.read(id);
  }

  /** Reads the shown one anew, without taking it away. */
  update(): void {
    if (this.current?.Id) this.read(this.current.Id);
  }

  refresh(): void {
    this._reading?.unsubscribe();
    this.loader = false;
    this.error = undefined;
    this._contragent.next(null);
  }

  init(item: ContragentModel): void {
    this.loader = false;
    this.error = undefined;
    this._contragent.next(new ContragentViewModel(item));
  }

  /** The newest question counts. What is shown stays when it can't be read again. */
  private read(id: string): void {
    this._reading?.unsubscribe();
    this._reading = this._contragents.getById(id).subscribe({
      next: (item) => this.init(item),
      error: (error) => {
        this.loader = false;
        if (!this.current) this.error = ErrorModel.safeCast(error);
      },
    });
  }
}
