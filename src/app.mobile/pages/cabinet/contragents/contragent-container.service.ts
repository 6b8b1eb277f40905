import { Injectable } from '@angular/core';
import { BehaviorSubject, filter, Observable } from 'rxjs';

import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { ContragentViewModel } from 'corvane/contragent/list/contragent.view-model';
import { Reading } from 'corvane/core/http-requests/reading';
import { companyEnd$ } from 'corvane/core/storage/company-holder';

/** The counterparty whose pages are open. The route provides it, so it outlives a switch of the company. */
@Injectable()
export class ContragentContainerService {
  /** Reads the shown counterparty only: each one has its own reading. The pages decide when to read again. */
  reading?: Reading<ContragentModel>;
  /** Data that a page hands over for a new counterparty. */
  draft?: ContragentModel;

  private readonly _contragent = new BehaviorSubject<ContragentViewModel | null>(null);

  constructor(private readonly _contragents: ContragentService) {
    companyEnd$.subscribe(() => {
      this.draft = undefined;
      this.refresh();
    });
  }

  get loader(): boolean {
    return !!this.reading?.isWaiting;
  }

  get current(): ContragentViewModel | null {
    return this._contragent.value;
  }

  /** Yields the counterparty as soon as it is known, and again whenever it changes. */
  getContragent(update = false): Observable<ContragentViewModel> {
    if (update) this.update();
    return this._contragent.pipe(filter((contragent) => contragent !== null));
  }

  load(id: string): void {
    if (!id) return;
    this.refresh();
    this.reading = new Reading(() => this._contragents.getById(id), { isFixed: true, show: (item) => this.init(item) });
    this.reading.read();
  }

  /** Reads the counterparty again while the old data stay visible. */
  update(): void {
    this.reading?.refresh();
  }

  refresh(): void {
    this.reading?.end();
    this.reading = undefined;
    this._contragent.next(null);
  }

  init(item: ContragentModel): void {
    this._contragent.next(new ContragentViewModel(item));
  }
}
