/*
 * Reads a contract through `init` and shares it through `getContract`; both use the same key in
 * the storage of the base class.
 */
import { Injectable } from '@angular/core';
import { Observable, of, tap } from 'rxjs';

import { ModelsContainerService } from 'corvane/core/storage/models-container.service';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { CurrencyControlService } from '../currency-control.service';
import type { DealPassModel } from './deal-pass.model';

const contract = 'contract';

/** The contract of the current page, read once for all parts of the page. */
@Injectable()
export class ContractContainerService extends ModelsContainerService {
  constructor(private readonly _service: CurrencyControlService) {
    super();
  }

  /**
   * The contract is stored only once the result is subscribed to. Without an `id` nothing is
   * requested or stored, and the result is undefined.
   */
  init(id?: DocumentId | null): Observable<DealPassModel | undefined> {
    return id ? this._service.getContractById(id).pipe(tap((found) => this.setModel(contract, found))) : of(undefined);
  }

  getContract(): Observable<DealPassModel> {
    return this.getModel<DealPassModel>(contract);
  }
}
