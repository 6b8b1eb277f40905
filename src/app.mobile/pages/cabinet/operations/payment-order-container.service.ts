import { Injectable } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, Router } from '@angular/router';

import { ModelsContainerService } from 'corvane/core/storage/models-container.service';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';

const documentModel = 'documentModel';

/**
 * Carries a prepared order to the payment page that is being opened. The page takes it as it is made; when the navigation
 * is over, however it ended, the order is gone, so that none ever fills a later payment.
 */
@Injectable()
export class PaymentOrderContainerService extends ModelsContainerService {
  constructor(router: Router) {
    super();
    router.events.subscribe((event) => {
      const isOver = [NavigationEnd, NavigationCancel, NavigationError].some((end) => event instanceof end);
      if (isOver) this.setDocumentModel();
    });
  }

  setDocumentModel(order?: DocumentPaymentOrderModel): void {
    this.setModel(documentModel, order);
  }

  getDocumentModelAndClear(): DocumentPaymentOrderModel | undefined {
    const order = this.getModelSync<DocumentPaymentOrderModel>(documentModel);
    this.setDocumentModel();
    return order;
  }
}
