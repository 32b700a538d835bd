import { LIMIT_FIELDS, limitedRateOf, mbpsOf, type Rate } from '../networks/limited-rate';
import type { AdvancedCustomization } from './advanced-settings';

export type Direction = 'upload' | 'download';

/**
 * How fast a network may be, as its screen shows it: for each AP or for each client, up and down. The settings keep
 * "5.00mbps" for clients and "5" for APs; no limit is "0.00mbps" and the number 0.
 */
export class RateLimits {
  selectedRateLimit: Rate;
  /** Which check boxes are ticked. */
  readonly isEnabled: Record<Direction, boolean>;
  /** Where the sliders of a limit that was just chosen were left. */
  private leftAt?: Record<Direction, number>;

  constructor(private readonly settings: AdvancedCustomization) {
    this.selectedRateLimit = limitedRateOf(settings);
    const isLimited = this.selectedRateLimit !== 'UNLIMITED';
    this.isEnabled = { upload: isLimited, download: isLimited };
  }

  /** Another choice begins without limits. */
  select(rate: Rate): void {
    if (rate === this.selectedRateLimit) return;
    this.selectedRateLimit = rate;
    this.clear('LIMIT_PER_AP');
    this.clear('LIMIT_PER_CLIENT');
    Object.assign(this.isEnabled, { upload: false, download: false });
    this.leftAt = { upload: 0, download: 0 };
  }

  enable(direction: Direction, isEnabled: boolean): void {
    this.isEnabled[direction] = isEnabled;
    if (!isEnabled) this.write(direction, 0);
  }

  /** In Mbps: 0 is no limit. Only what is slower than 1 has a fraction. */
  valueOf(direction: Direction): number {
    if (this.selectedRateLimit === 'UNLIMITED') return 0;
    const mbps = mbpsOf(this.settings[LIMIT_FIELDS[this.selectedRateLimit][direction]]);
    return mbps < 1 ? mbps : Math.floor(mbps);
  }

  /** Where the slider begins. */
  startOf(direction: Direction): number {
    return this.leftAt?.[direction] ?? this.valueOf(direction);
  }

  /** Ends the choice of a limit. */
  save(direction: Direction, mbps: number, isConfirmed: boolean): void {
    if (this.leftAt) this.leftAt[direction] = mbps;
    if (!isConfirmed) return;
    this.leftAt = undefined;
    this.write(direction, mbps);
  }

  private clear(rate: keyof typeof LIMIT_FIELDS): void {
    this.set(rate, 'upload', 0);
    this.set(rate, 'download', 0);
  }

  private write(direction: Direction, mbps: number): void {
    const rate = this.selectedRateLimit;
    if (rate === 'UNLIMITED') return;
    this.clear(rate === 'LIMIT_PER_AP' ? 'LIMIT_PER_CLIENT' : 'LIMIT_PER_AP');
    this.set(rate, direction, mbps);
  }

  /** What is the same limit already keeps its form. */
  private set(rate: keyof typeof LIMIT_FIELDS, direction: Direction, mbps: number): void {
    const field = LIMIT_FIELDS[rate][direction];
    if (mbpsOf(this.settings[field]) === mbps) return;
    const value = rate === 'LIMIT_PER_AP' ? mbps && String(mbps) : `${mbps.toFixed(2)}mbps`;
    Object.assign(this.settings, { [field]: value });
  }
}
