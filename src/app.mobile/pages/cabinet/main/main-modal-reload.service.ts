import { Injectable } from '@angular/core';

import { MobileModalReloadService } from 'corvane/mobile/modals/mobile-modal-reload.service';

/** Modals opened from the main page find its services. */
@Injectable()
export class MainModalReloadService extends MobileModalReloadService {}
