import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';

import { AtmItemViewModel } from 'corvane/atm/filter/atm-item.view-model';
import { AtmMobileViewModel } from 'corvane/atm/filter/atm-mobile.view-model';
import { ModelsContainerService } from 'corvane/core/storage/models-container.service';

const modelKey = 'atmsModel';

/** The state that the pages of the offices share. */
@Injectable()
export class AtmsContainerService extends ModelsContainerService {
  /** The office that serves the company. */
  readonly clientAtm$ = new BehaviorSubject<AtmItemViewModel | null>(null);
  /** The services applied last: the list uses them again when the user comes back from an office. */
  readonly selectedFilters$ = new BehaviorSubject<string[]>([]);

  init(model: AtmMobileViewModel): void {
    this.setAtmsModel(model);
  }

  setAtmsModel(model: AtmMobileViewModel): void {
    this.setModel(modelKey, model);
  }

  getAtmsModel(): Observable<AtmMobileViewModel> {
    return this.getModel(modelKey);
  }

  getAtmsModelSync(): AtmMobileViewModel | undefined {
    return this.getModelSync(modelKey);
  }

  override refresh(): void {
    super.refresh();
    this.clientAtm$.next(null);
    this.selectedFilters$.next([]);
  }
}
