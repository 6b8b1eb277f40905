/*
 * Holds the operation picked in the list until the purpose page reads it; the container from
 * `keepForCompany` starts as an empty object, so before a pick the getter returns `undefined`.
 */
import { Injectable } from '@angular/core';

import { keepForCompany } from 'corvane/core/storage/company-holder';
import type { SelfInkassOperation } from 'corvane/statement/self-collection/self-inkass-operation.model';

/** Passes the chosen operation to the page that changes its purpose. */
@Injectable({ providedIn: 'root' })
export class SelfInkassOperationHolder {
  private readonly _kept = keepForCompany<{ operation?: SelfInkassOperation }>(() => ({}));

  get operation(): SelfInkassOperation | undefined {
    return this._kept.value.operation;
  }
  set operation(operation: SelfInkassOperation | undefined) {
    this._kept.value.operation = operation;
  }
}
