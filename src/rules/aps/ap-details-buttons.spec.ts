/*
 * Checks which buttons `buttonsOfAp` gives for each status, their order included, and that
 * read-only access leaves none, whatever the status.
 */
import { ApDetailsButtons, buttonsOfAp } from './ap-details-buttons';
import type { ApStatus } from '../../reference/ap-status-service';

const { EditAp, Reboot, Troubleshoot } = ApDetailsButtons;

it.each<[ApStatus, ApDetailsButtons[]]>([
  ['Operational', [EditAp, Reboot]],
  ['Critical', [Troubleshoot]],
  ['Offline', [EditAp]],
  ['Attention', [EditAp]],
  ['Error', [EditAp]],
])('an AP that is "%s" can be helped in its own way, but not by who may only look', (status, buttons) => {
  expect(buttonsOfAp(status, false)).toEqual(buttons);
  expect(buttonsOfAp(status, true)).toEqual([]);
});
