import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { ChangePasswordManagerService } from './change-password-manager.service';
import { PasswordExpiredBaseComponent } from './password-expired-base.component';
import { PasswordExpiredCorporateMobileComponent } from './password-expired-corporate-mobile.component';
import { passwordHint } from './password-hint';

@Component({
  selector: 'password-expired',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwUiButtonComponent, PasswordExpiredCorporateMobileComponent, TranslatePipe],
  templateUrl: './password-expired.component.html',
  styleUrl: './password-expired.component.scss',
})
export class PasswordExpiredComponent extends PasswordExpiredBaseComponent {
  readonly passwordHint = passwordHint;
  ShowToolTip = false;

  constructor(changePasswordManager: ChangePasswordManagerService, modalService: IModalService) {
    super(changePasswordManager, modalService);
  }

  toggleShowToolTip(): void {
    this.ShowToolTip = !this.ShowToolTip;
  }
}
