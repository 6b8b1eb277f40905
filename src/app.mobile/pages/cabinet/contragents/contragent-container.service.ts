import { Injectable } from '@angular/core';
import { BehaviorSubject, filter, Observable } from 'rxjs';

import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { ContragentViewModel } from 'corvane/contragent/list/contragent.view-model';
import { Reading } from 'corvane/core/http-requests/reading';
import { companyEnd$ } from 'corvane/core/storage/company-holder';

/** The counterparty that the pages show. Like all that a route provides it outlives the cabinet of a company. */
@Injectable()
export class ContragentContainerService {
  /** Of the shown one alone: the next one has its own. The pages say when to read it again. */
  reading?: Reading<ContragentModel>;
  /** What a page knows of a counterparty that the next one is to create. */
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

  /** The counterparty, as soon as there is one, and all that take its place. */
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

  /** Reads the shown one anew, without taking it away. */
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
