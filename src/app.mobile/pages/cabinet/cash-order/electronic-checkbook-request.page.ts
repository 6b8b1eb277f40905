import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';

import { CashOrderFormManagerService } from 'corvane/claims/cash-order/cash-order-form-manager.service';
import { CashOrderElectronicCheckbookViewModel } from 'corvane/claims/cash-order/form/cash-order-electronic-checkbook.view-model';
import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { CashOrderFrameComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-frame.component';
import { CashOrderLayoutComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-layout.component';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { ElectronicCheckbookRequestComponent } from './electronic-checkbook-request.component';

/** Orders cash for a named person, who needs no paper cheque. */
@Component({
  selector: 'electronic-checkbook-request-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CashOrderFrameComponent, KwNavigateBarModule, ElectronicCheckbookRequestComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Электронный чек" [isForm]="true" />
      <cash-order-frame [page]="this">
        @if (Model) {
          <electronic-checkbook-request [model]="Model" [currentStep]="currentStep" />
        }
      </cash-order-frame>
    </kw-content>
  `,
})
export class ElectronicCheckbookRequestPage extends CashOrderLayoutComponent<CashOrderElectronicCheckbookViewModel> {
  protected readonly successTitle = 'Готовим выдачу наличных';

  constructor(
    router: Router,
    route: ActivatedRoute,
    formManager: CashOrderFormManagerService,
    modals: IModalService,
    goBack: GoBackService,
    routing: RoutingState,
    ending: DocumentEndingService,
    translate: TranslateService,
  ) {
    super(router, route, formManager, modals, goBack, routing, ending, translate);
  }

  protected createForm(): CashOrderElectronicCheckbookViewModel {
    return new CashOrderElectronicCheckbookViewModel();
  }
}
