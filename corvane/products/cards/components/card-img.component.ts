import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { SanitizeUrlPipe } from 'corvane/shared/pipes/sanitize-url.pipe';
import { CardDescriptionModel } from '../models/card-description.model';

/** The bank's picture of a kind of cards. The parent element sets its width. */
@Component({
  selector: 'card-img',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SanitizeUrlPipe],
  template: `<img alt="" [src]="'data:image/png;base64,' + model.ImageDataCircle | sanitizeUrl" />`,
  styles: `
    :host {
      display: block;
      flex: none;
    }

    img {
      width: 100%;
    }
  `,
})
export class CardImgComponent {
  @Input({ required: true }) model!: CardDescriptionModel;
}
