import { Injectable } from '@angular/core';
import { NavigationCancel, NavigationError, NavigationStart, Router } from '@angular/router';

import { ModelsContainerService } from 'corvane/core/storage/models-container.service';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';

const documentModel = 'documentModel';

/**
 * Hands a prepared order to the payment page that is being opened. The page takes the order when it is created, which may be after the
 * navigation has ended. If the navigation fails, or with the next one, the order is dropped, so that it never fills a later payment.
 */
@Injectable({ providedIn: 'root' })
export class PaymentOrderContainerService extends ModelsContainerService {
  private _isOnItsWay = false;

  constructor(router: Router) {
    super();
    router.events.subscribe((event) => {
      const hasFailed = event instanceof NavigationCancel || event instanceof NavigationError;
      if (hasFailed || (event instanceof NavigationStart && this._isOnItsWay)) this.setDocumentModel();
      else if (event instanceof NavigationStart) this._isOnItsWay = true;
    });
  }

  setDocumentModel(order?: DocumentPaymentOrderModel): void {
    this._isOnItsWay = false;
    this.setModel(documentModel, order);
  }

  getDocumentModelAndClear(): DocumentPaymentOrderModel | undefined {
    const order = this.getModelSync<DocumentPaymentOrderModel>(documentModel);
    this.setDocumentModel();
    return order;
  }
}
