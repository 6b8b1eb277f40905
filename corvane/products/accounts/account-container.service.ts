import { Injectable } from '@angular/core';

import { ModelsContainerService } from 'corvane/core/storage/models-container.service';

/** Hands models from page to page of the account area: the open card is its "currentCard". */
@Injectable()
export class AccountContainerService extends ModelsContainerService {}
