import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CompanyModel } from 'corvane/user/models/company.model';
import { AccentBoxComponent } from './accent-box.component';

/** One company of a list. The list itself handles clicks on the row. */
@Component({
  selector: 'kw-user-info-company-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AccentBoxComponent, CustomIconComponent, TranslatePipe],
  host: {
    '[class.active]': 'isActive',
    '[class.in-modal]': 'isInModal',
    '(pointerenter)': 'itemHovered = $event.pointerType === "mouse"',
    '(pointerleave)': 'itemHovered = false',
  },
  templateUrl: './user-info-company-item.component.html',
  styleUrl: './user-info-company-item.component.scss',
})
export class UserInfoCompanyItemComponent {
  @Input({ required: true }) company!: CompanyModel;
  @Input({ transform: booleanAttribute }) isInModal = false;
  /** The user may pin the company. */
  @Input({ transform: booleanAttribute }) isShowAdditionalControls = false;
  @Output() readonly pinnedEvent = new EventEmitter<CompanyModel>();

  /** Only a mouse hovers. If a finger's touch showed the pin, an iPhone would wait for a second tap to choose the company. */
  itemHovered = false;

  /** In the modal no company is marked, as none has been chosen yet. */
  get isActive(): boolean {
    return this.company.Active && !this.isInModal;
  }

  get showsPin(): boolean {
    return this.isShowAdditionalControls && (this.company.Pinned || this.itemHovered);
  }

  pin(event: Event): void {
    event.stopPropagation();
    this.itemHovered = false;
    this.pinnedEvent.emit(this.company);
  }
}
