/*
 * Turns a claim's status into a status mark with a translated caption. The mark takes the inner
 * status value, while the caption is worked out from the whole status object.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';

/** The status of a claim, with its signatures. */
@Component({
  selector: 'claim-state',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [StatusComponent, TranslatePipe],
  template: '<status [status]="claim.Status.Status" [caption]="caption | translate" />',
})
export class ClaimStateComponent {
  @Input({ required: true }) claim!: DocumentBaseModel;

  /**
   * Worked out on each check of the template instead of being stored, so it follows a claim whose
   * status has changed.
   */
  protected get caption(): string {
    return getMergedStatusCaption(this.claim.Status, true);
  }
}
