import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';

/** A page that tells why the user can't go on and what they can do. Its buttons are put inside the element. */
@Component({
  selector: 'app-status-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, TranslatePipe],
  template: `
    <main>
      <div class="sign"><app-custom-icon [name]="icon" color="var(--brand)" [width]="40" [height]="40" /></div>
      <h1>{{ heading | translate }}</h1>
      <p>{{ text | translate }}</p>
      <footer><ng-content /></footer>
    </main>
  `,
  styleUrl: './status-page.component.scss',
})
export class StatusPageComponent {
  @Input({ required: true }) icon!: string;
  @Input({ required: true }) heading!: string;
  @Input({ required: true }) text!: string;
}
