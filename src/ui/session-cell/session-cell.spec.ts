/*
 * Renders the cell for a sample session and reads its values back as text. `show` builds a new
 * cell with a faked `EntityLinks`, so the tests can see which AP a tap leads to without any
 * navigation.
 */
import { TestBed } from '@angular/core/testing';
import { Texts } from '../../messages/texts';
import { Settings } from '../../reference/settings';
import type { ClientSession } from '../../tenant/operations/report-operations';
import { EntityLinks } from '../entity-links/entity-links';
import { SessionCellController } from './session-cell';

// The expected times are local ones: 23:15 UTC on 6 January reads 00:15 on the 7th in Berlin.
beforeEach(() => void vi.stubEnv('TZ', 'Europe/Berlin'));
afterEach(() => void vi.unstubAllEnvs());

/**
 * The duration is 1 h 2 min 5.9 s and is expected as "01:02:05", with the fraction dropped.
 */
const SESSION: ClientSession = {
  sessionAssociatedTime: new Date('2026-01-06T23:15:00Z'),
  sessionEndTime: new Date('2026-01-07T00:17:05Z'),
  sessionDuration: 3_725_900,
  downstreamTransferredBytes: 2 ** 20,
  upstreamTransferredBytes: 1023,
  connectedApName: 'Lobby-East-1-501700001002',
};

/**
 * A test may call this several times; the reset is needed because a test module can't be
 * configured again once it has made a component.
 */
function show(changes: Partial<ClientSession> = {}) {
  const openAp = vi.fn();
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      { provide: EntityLinks, useValue: { openAp } },
      { provide: Settings, useValue: { maps: {} } },
      { provide: Texts, useValue: new Texts({}) },
    ],
  });
  const cell = TestBed.createComponent(SessionCellController);
  const set = (session: ClientSession) => {
    cell.componentRef.setInput('session', session);
    cell.detectChanges();
  };
  set({ ...SESSION, ...changes });
  const element = cell.nativeElement as HTMLElement;
  return {
    openAp,
    set,
    button: () => element.querySelector('button'),
    values: () => [...element.querySelectorAll('dd, button')].map(({ textContent }) => textContent.trim()),
  };
}

it('shows a session, and the one that takes its place', () => {
  const { set, values } = show();
  expect(values()).toEqual(['07/01/2026 00:15', '07/01/2026 01:17', '01:02:05', '1.0 MB', '1.0 kB', 'Lobby-East-1']);
  // 360,000,000 ms are 100 hours, which must not wrap into days.
  set({ ...SESSION, sessionDuration: 360_000_000, sessionEndTime: undefined });
  expect(values().slice(1, 3)).toEqual(['-', '100:00:00']);
});

it('leads to the AP by its serial number, and nowhere where it has no name', () => {
  const { button, openAp } = show();
  button()!.click();
  expect(openAp).toHaveBeenCalledExactlyOnceWith('501700001002');
  // Without a hyphen the whole text is the serial number.
  expect(show({ connectedApName: '501700001002' }).button()).toBeNull();
  expect(show({ connectedApName: undefined }).button()).toBeNull();
});
