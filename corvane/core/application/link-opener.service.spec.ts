/*
 * Checks that both ways of opening a link let only http and https through. Off the phone each
 * accepted link calls window.open twice, once per method, and a refused one not at all.
 */
import { NgZone } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { LinkOpenerService } from './link-opener.service';

describe('LinkOpenerService', () => {
  it.each([
    ['https://bank.example/page', 2],
    ['HTTP://bank.example', 2],
    ['javascript:alert("http://bank.example")', 0],
    ['intent://http', 0],
    ['file:///etc/hosts', 0],
    ['/cabinet/main', 0],
  ])('opens web pages only: %s', (link, expected) => {
    // A browser returns null when it blocks the tab, so close() must work without one.
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    const opener = new LinkOpenerService({ isMobile: () => false } as IPlatformMobileService, TestBed.inject(NgZone));
    opener.openInBrowser(link);
    opener.openInApp(link).close();

    expect(open).toHaveBeenCalledTimes(expected);
    open.mockRestore();
  });
});
