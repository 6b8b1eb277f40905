/*
 * Draws one icon for a settings item whose type comes in as plain text. The type does two jobs: it
 * ends the host's class name, so styles can differ by item, and it picks the picture. Only
 * `devices` has its drawing in the template; other types go through the `icon` getter to the table
 * of shared icons.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';

/**
 * `devices` is absent because the template draws it before `icon` is ever read. A new type needs a
 * line here, or it gets the settings icon.
 */
const icons: Record<string, Icons> = {
  login: Icons.lock,
  password: Icons.lock,
  'phone-number': Icons.phone,
  email: Icons.mail,
  persons: Icons.contragents,
  certificates: Icons.edit,
  'pay-control': Icons.shield,
  notification: Icons.notification,
  secret: Icons.question,
  'pin-code': Icons.fingerprint,
  'fast-actions': Icons.favorite,
};

/** The picture of a settings item, by the item's type. */
@Component({
  selector: 'user-profile-icon',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent],
  host: { '[class]': '"user-profile__item-icon user-profile__item-icon_" + type' },
  template: `
    @if (type === 'devices') {
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d="M8 3h8a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H8a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2zM11 18h2" />
      </svg>
    } @else {
      <app-custom-icon color="currentColor" width="24" height="24" [name]="icon" />
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
      align-items: center;
      justify-content: center;
      width: 40px;
      height: 40px;
      color: var(--brand);
      background: var(--brand-soft);
      border-radius: var(--radius-m);
    }

    svg {
      width: 24px;
      fill: none;
      stroke: currentcolor;
      stroke-width: 1.75;
      stroke-linecap: round;
      stroke-linejoin: round;
    }
  `,
})
export class UserProfileIconComponent {
  @Input({ required: true }) type!: string;

  protected get icon(): Icons {
    // An unlisted type such as "theme" gives `undefined` in the table and so falls back to
    // `Icons.settings`.
    return icons[this.type] ?? Icons.settings;
  }
}
