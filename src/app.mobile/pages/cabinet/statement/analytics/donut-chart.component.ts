/*
 * Turns a list of values into arcs on one circle. Each arc is a full circle whose dash is as long
 * as its share and whose gap fills the rest, shifted by the lengths before it. The drawing is
 * turned by 90 degrees, so the first arc starts at the top.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

export interface DonutSlice {
  value: number;
  color: string;
}

/** The radius of the ring's middle line. */
const radius = 30;
/**
 * The full ring, about 188.5 units. The template repeats the radius as the literal 30, so both
 * must change together.
 */
const length = 2 * Math.PI * radius;

/** A ring chart of the parts of a sum. */
@Component({
  selector: 'donut-chart',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <svg viewBox="0 0 72 72" aria-hidden="true">
      <circle class="ground" cx="36" cy="36" r="30" />
      @for (arc of arcs; track $index) {
        <circle
          cx="36"
          cy="36"
          r="30"
          [attr.stroke]="arc.color"
          [attr.stroke-dasharray]="arc.length + ' ' + (circle - arc.length)"
          [attr.stroke-dashoffset]="-arc.start"
        />
      }
    </svg>
    <div class="middle"><ng-content /></div>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      width: min(100%, 240px);
      margin: 0 auto;
    }

    svg {
      display: block;
      transform: rotate(-90deg);
    }

    circle {
      fill: none;
      stroke-width: 10;
    }

    .ground {
      stroke: var(--surface-pressed);
    }

    .middle {
      position: absolute;
      inset: 20%;
      display: grid;
      place-content: center;
      text-align: center;
    }
  `,
})
export class DonutChartComponent {
  protected readonly circle = length;
  protected arcs: { color: string; length: number; start: number }[] = [];

  @Input({ required: true }) set slices(slices: DonutSlice[]) {
    const total = slices.reduce((all, { value }) => all + value, 0);
    let start = 0;
    this.arcs = slices
      .filter(({ value }) => value > 0)
      .map(({ color, value }) => {
        // Values of 30 and 10 give lengths of about 141.4 and 47.1, starting at 0 and 141.4. If
        // all values are zero, none passes the filter, so nothing is divided by the zero total.
        const arc = { color, length: (value / total) * length, start };
        start += arc.length;
        return arc;
      });
  }
}
