import { AppConstants } from '../reference/app-constants';

declare global {
  interface Window {
    /** Of the start page's loader. */
    PreviousReleaseBundleHelper: { isPreviousBundleImported(): boolean };
  }
}

/** Each of two releases of the tenant's server has a build of the app: whether that of this version isn't the one that runs. */
export function needsOtherBuild(version?: string): boolean {
  const { PREVIOUS_VERSION, CURRENT_VERSION } = AppConstants.RELEASE_VERSION_NUMBER;
  const isPrevious = window.PreviousReleaseBundleHelper.isPreviousBundleImported();
  return version === (isPrevious ? CURRENT_VERSION : PREVIOUS_VERSION);
}
