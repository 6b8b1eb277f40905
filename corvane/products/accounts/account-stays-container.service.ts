import { Injectable } from '@angular/core';

import { ModelsContainerService } from 'corvane/core/storage/models-container.service';

/** Hands the restriction that the user has tapped to its page, as "currentStayItem". */
@Injectable()
export class AccountStaysContainerService extends ModelsContainerService {
  /** The last restriction stays until the next one. */
  init(): void {}
}
