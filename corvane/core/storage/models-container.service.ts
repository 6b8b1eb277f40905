import { Injectable, OnDestroy } from '@angular/core';
import { BehaviorSubject, filter, Observable } from 'rxjs';

import { companyEnd$ } from './company-holder';

/** Hands models from one page of a feature to another, by name. A switch of the company removes them. */
@Injectable()
export class ModelsContainerService implements OnDestroy {
  private readonly _models = new Map<string, BehaviorSubject<unknown>>();
  private readonly _companyEnd = companyEnd$.subscribe(() => this.refresh());

  ngOnDestroy(): void {
    this._companyEnd.unsubscribe();
  }

  /** Emits the stored model, if any, and every later one. */
  getModel<T = unknown>(key: string): Observable<T> {
    return this._slot(key).pipe(filter((model): model is T => model !== undefined && model !== null));
  }

  getModelSync<T = unknown>(key: string): T | undefined {
    return (this._models.get(key)?.value as T | null | undefined) ?? undefined;
  }

  /** `undefined` or `null` removes the model. */
  setModel(key: string, model: unknown): void {
    this._slot(key).next(model);
  }

  refresh(): void {
    this._models.forEach((slot) => slot.next(undefined));
  }

  private _slot(key: string): BehaviorSubject<unknown> {
    const slot = this._models.get(key) ?? new BehaviorSubject<unknown>(undefined);
    this._models.set(key, slot);
    return slot;
  }
}
