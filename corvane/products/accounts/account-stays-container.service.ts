import { Injectable } from '@angular/core';

import { ModelsContainerService } from 'corvane/core/storage/models-container.service';

/** Hands the restriction that the user has tapped to its page, as "currentStayItem". */
@Injectable()
export class AccountStaysContainerService extends ModelsContainerService {
  /** Keeps the restriction: it stays until the user taps another one. */
  init(): void {}
}
