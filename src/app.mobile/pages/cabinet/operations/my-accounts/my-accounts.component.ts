import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { TransferPaySelfCorporateViewModel } from 'corvane/payment-order/own-accounts/transfer-pay-self-corporate.view-model';
import {
  OwnTransferConfig,
  TransferSelfCorporateFormManagerService,
} from 'corvane/payment-order/own-accounts/transfer-self-corporate-form-manager.service';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { TemplateTransferFormComponent } from 'corvane/template/template-transfer-form.component';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { TransferSelfFormCorporateComponent } from 'src/app.mobile/custom.module/payment-order/own-accounts/transfer-self-form.component';
import { paymentNotices } from '../payment-notices';

/** A transfer between the company's own accounts. */
@Component({
  selector: 'my-accounts',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    DocumentFormFrameComponent,
    KwFormGroupMobileComponent,
    KwNavigateBarModule,
    TemplateTransferFormComponent,
    TransferSelfFormCorporateComponent,
  ],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Между своими счетами" [isForm]="true" />
      <document-form-frame [page]="this">
        @if (Model) {
          <transfer-self-form [Model]="Model" />
          <kw-form-group>
            <kw-template-transfer-form [model]="Model.TemplateForm" />
          </kw-form-group>
        }
      </document-form-frame>
    </kw-content>
  `,
})
export class MyAccountsComponent extends DocumentFormPage<TransferPaySelfCorporateViewModel, OwnTransferConfig> implements OnInit {
  protected override readonly notices = paymentNotices;

  constructor(
    modalService: IModalService,
    formManager: TransferSelfCorporateFormManagerService,
    private readonly _route: ActivatedRoute,
    routingState: RoutingState,
    goBack: GoBackService,
    ending: DocumentEndingService,
  ) {
    super(formManager, ending, modalService, routingState, goBack);
  }

  ngOnInit(): void {
    const { data, params, queryParams } = this._route.snapshot;
    this.initialize({
      docId: params['docId'],
      templateId: params['templateId'],
      editMode: Boolean(data['editMode']),
      srcId: queryParams['accId'],
      tgtId: queryParams['corrAccId'],
      amount: queryParams['amount'],
      urgentType: queryParams['urgentType'],
    });
  }

  protected createForm(): TransferPaySelfCorporateViewModel {
    return new TransferPaySelfCorporateViewModel();
  }
}
