import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';

import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';

/** The frame of the forms that make a template. */
@Component({
  selector: 'template-create-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, RouterOutlet],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Новый шаблон" [isForm]="true" />
      <router-outlet />
    </kw-content>
  `,
})
export class TemplateCreateLayoutComponent {}
