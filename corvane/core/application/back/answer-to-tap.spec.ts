/*
 * Checks that an answer reaches its subscriber only while the user is still on the page of the
 * tap, and that the mark of the tapped button disappears in both cases.
 */
import { Subject } from 'rxjs';

import { answerToTap } from './answer-to-tap';

describe('answerToTap', () => {
  const start = location.pathname;
  afterEach(() => history.replaceState(null, '', start));

  it.each([
    ['opens what was tapped', false, ['answer']],
    ['opens nothing over another page', true, []],
  ])('%s', (_, isLeft, expected) => {
    const button = document.body.appendChild(document.createElement('button'));
    const answer = new Subject<string>();
    const opened: string[] = [];
    button.onclick = () => answerToTap(answer).subscribe({ next: (value) => opened.push(value), error: () => opened.push('failure') });
    // The button has to be in the document: the listener there notes the tapped element before
    // `onclick` subscribes.
    button.click();
    expect(button.hasAttribute('data-at-work')).toBe(true);

    if (isLeft) history.replaceState(null, '', '/elsewhere');
    answer.next('answer');
    answer.error(new Error('late'));
    expect([opened.filter((value) => value !== 'failure'), button.hasAttribute('data-at-work')]).toEqual([expected, false]);
    expect(opened.includes('failure')).toBe(!isLeft);
    button.remove();
  });
});
