/*
 * Shows a loading indicator whose look is put together from four independent inputs. Each setter
 * turns a name into a CSS class through the same lookup, and the template joins the classes that
 * were found. Nothing is rendered while `loading` is false, null or undefined.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

interface LoaderLook {
  CssClass: string;
}

/**
 * The keys are the names that callers pass, and the values are classes in the style sheet. A new
 * look needs an entry here and its class there.
 */
const looks = {
  position: { fixed: 'loader_fixed', static: 'loader_static' },
  background: { transparent: 'loader_transparent', no_blur: 'loader_no-blur' },
  display: { inline: 'loader_inline' },
  size: { small: 'loader__item_small' },
} as const;

/**
 * For the background, `no_blur` gives the class `loader_no-blur`. A missing, empty or unknown name
 * gives undefined, which Angular renders as empty text, so the basic look remains.
 */
function look(table: Record<string, string>, name?: string): LoaderLook | undefined {
  return name && table[name] ? { CssClass: table[name] } : undefined;
}

/** The loading indicator for a whole screen, a part of it, or a small spot. */
@Component({
  selector: 'loader',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @if (loading) {
      <div
        class="loader {{ TypePosition?.CssClass }} {{ TypeBg?.CssClass }} {{ TypeDisplay?.CssClass }} {{ customCssClass }}"
        role="status"
        [attr.aria-label]="'Загрузка' | translate"
      >
        <div class="loader__item {{ TypeSize?.CssClass }}"></div>
      </div>
    }
  `,
  styleUrl: './loader.component.scss',
})
export class LoaderComponent {
  /**
   * Null is allowed because the `async` pipe gives it until the first value arrives.
   */
  @Input() loading?: boolean | null = false;
  @Input() customCssClass = '';

  TypePosition?: LoaderLook;
  TypeBg?: LoaderLook;
  TypeDisplay?: LoaderLook;
  TypeSize?: LoaderLook;

  /**
   * The result replaces the former one, so a change to undefined or an unknown name also removes
   * the class set before.
   */
  @Input() set typePosition(name: string | undefined) {
    this.TypePosition = look(looks.position, name);
  }

  @Input() set typeBg(name: string | undefined) {
    this.TypeBg = look(looks.background, name);
  }

  @Input() set typeDisplay(name: string | undefined) {
    this.TypeDisplay = look(looks.display, name);
  }

  @Input() set typeSize(name: string | undefined) {
    this.TypeSize = look(looks.size, name);
  }
}
