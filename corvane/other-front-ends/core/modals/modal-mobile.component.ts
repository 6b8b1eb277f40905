import { Directive, OnDestroy } from '@angular/core';
import { ModalController } from '@ionic/angular';
import { Subscription } from 'rxjs';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';

/** The content of the interface kit's own modal sheet. It closes the sheet itself. */
@Directive()
export class ModalMobileComponent extends ModalBaseComponent implements OnDestroy {
  /** The content of the newest sheet. */
  static el: ModalMobileComponent | null = null;

  private readonly _dismissing: Subscription;

  constructor(protected readonly _modalController: ModalController) {
    super();
    ModalMobileComponent.el = this;
    this._dismissing = this.cancel.subscribe(() => void this.dismiss());
  }

  dismiss(data?: unknown): Promise<boolean> {
    return this._modalController.dismiss(data);
  }

  ngOnDestroy(): void {
    this._dismissing.unsubscribe();
  }
}
