import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { getMeansName } from 'corvane/security/core/get-means-name';
import { isPayControlType } from 'corvane/security/core/security-type-groups';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';

/** The user's certificates, or if there are none, a link to request the first. */
@Component({
  selector: 'certificates-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, ContainerWithShadowComponent, KeyValueComponent, KwUiButtonComponent, TranslatePipe],
  templateUrl: './certificates-list.component.html',
  styleUrl: './certificates-list.component.scss',
})
export class CertificatesListComponent {
  @Input() Certificates: CertificateModel[] = [];
  /** The user wants to connect the confirmation application. */
  @Output() readonly payControlRequest = new EventEmitter<'on'>();
  /** The id of a certificate of the confirmation application whose details the user wants to see. */
  @Output() readonly payControlAbout = new EventEmitter<string>();

  protected readonly getMeansName = getMeansName;
  protected readonly isPayControl = isPayControlType;

  requestPayControl(kind: 'on'): void {
    this.payControlRequest.emit(kind);
  }
}
