import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject } from 'rxjs';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { InfoModalParams } from 'corvane/core/modals/modal-root';
import { InfoModalContent } from 'corvane/core/modals/modal.service';
import { DocumentSuccessSendComponent } from 'corvane/mobile/document-success/document-success-send.component';
import { AlertComponent } from 'corvane/shared/components/universal/alert/alert.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { InfoResultModel } from './info-result.model';

/** Shows how something ended, with one button that goes on, or with two buttons whose actions the caller sets. */
@Component({
  selector: 'info-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AlertComponent, DocumentSuccessSendComponent, KwUiButtonComponent, TranslatePipe],
  templateUrl: './info-modal.component.html',
  styleUrl: './info-modal.component.scss',
})
export class InfoModalComponent extends ModalBaseComponent implements InfoModalContent {
  props: () => { params: InfoModalParams } = () => ({ params: { text: '' } });
  readonly btnSubscription = new Subject<'accept' | 'reject'>();

  private _model?: InfoResultModel;

  /** With an alert of the type "error", the whole result looks like a failure. */
  readonly model = (): InfoResultModel =>
    (this._model ??= new InfoResultModel('', this.props().params.alertInfo?.alertType === 'error' ? 'decline' : undefined));

  constructor(private readonly _router: Router) {
    super();
  }

  btnClick(value: 'accept' | 'reject'): void {
    this.btnSubscription.next(value);
  }

  /** The single button leads to the same page as closing the modal. */
  toRoute(): void {
    this.cancel.next(undefined);
    const { onCloseRoute } = this.props().params;
    if (onCloseRoute) void this._router.navigateByUrl(onCloseRoute);
  }
}
