import { Injectable } from '@angular/core';

import { MobileModalReloadService } from 'corvane/mobile/modals/mobile-modal-reload.service';

/** Gives the services of the main page to modals that are opened from it. */
@Injectable()
export class MainModalReloadService extends MobileModalReloadService {}
