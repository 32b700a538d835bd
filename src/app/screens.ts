/*
 * Maps the names of screens to a url, params, a few settings and a loader. A dotted name carries
 * its parent before the last dot, so `app.add-network.summary` belongs to `app.add-network`, and
 * that to `app`. Evaluating the table loads no page, because the calls of `import()` sit inside
 * the loaders and run when a loader is called. The literal types of the rows then flow into the
 * `Screens` interface at the end, so a row added, renamed or removed here changes what the
 * navigation code is typed by. The types of events, access points and filters come by `import
 * type`, which leaves no import at run time.
 */
import { type LoadedPage, oneOf, optional, type ScreenTable } from '../navigation/screen';
import type { ScreensOf } from '../navigation/screens-of';
import type { ListOfEvents } from '../rules/events/events-of-list';
import type { ListOfAps } from '../screens/aps/aps-list/aps-list';
import type { FilteredKind } from '../screens/sort-and-filter/filtered-lists';
import type { LoggedEvent } from '../tenant/operations/event-operations';

/**
 * Three rows of the table use this loader: the guest login, the private guest url redirect and the
 * guest self sign-up. They resolve to one and the same class, so a change to that page reaches all
 * three. The rows differ in name and url alone and have no params of their own, so a page that
 * must behave differently between them has nothing else in its row to go by.
 */
const guestLogin = (): LoadedPage =>
  import('../screens/add-network/captive-portal-type-guest-login/captive-portal-type-guest-login').then(
    (m) => m.AddNetworkCaptivePortalTypeGuestLoginController,
  );

/**
 * Every screen of the app. Screens are typed by this table: were the types of their pages not given by `LoadedPage`, they
 * would depend on themselves.
 */
export const screens = {
  login: {
    url: '/login',
    params: { isFromDashboard: false, isMigratedToTeza: false },
    keep: false,
    // The name does not begin with `app.`, so this page stands beside `MainHeadersController` and
    // not inside it. Neither of the two params is part of the url, so the url reads the same
    // whatever their values are.
    load: (): LoadedPage => import('../screens/account/login/login').then((m) => m.LoginController),
  },
  forgotPassword: {
    url: '/forgot-password',
    // The promise gives the class and not the module, because `then` picks the export by its name.
    // A renamed export is therefore caught by the compiler here. A module that cannot be loaded
    // rejects the promise, and the rejection passes through `then` to whoever called `load`.
    load: (): LoadedPage =>
      import('../screens/account/forgot-password/forgot-password').then((m) => m.ForgotPasswordController),
  },
  app: {
    url: '/app',
    abstract: true,
    // The frame of the screens whose names begin with `app.`, and the owner of the header above
    // them. The tests of the header keep this one page real and replace the others by empty ones,
    // so what they check about buttons comes from this class and the `header` and `wayBack` of the
    // rows.
    load: (): LoadedPage => import('../screens/shell/main-headers').then((m) => m.MainHeadersController),
  },
  'app.partner': {
    url: '/partner',
    keep: false,
    header: 'partnerHome',
    // With this header the bar has the menu button and the logo, without search, alarms or the
    // popover menu. Screens opened from here lack search and alarms too, until the dashboard of an
    // account has replaced the history.
    load: (): LoadedPage => import('../screens/home/partner/partner').then((m) => m.PartnerController),
  },
  'app.dashboard': {
    url: '/dashboard',
    header: 'home',
    // The fullest bar: menu, search, alarms and the popover menu, together with the logo. The
    // tests expect the logo on this screen and on the partner's home, and on none of the others
    // they visit.
    load: (): LoadedPage => import('../screens/home/dashboard/dashboard').then((m) => m.DashboardController),
  },
  'app.floorplan-master-state': {
    url: '/floorplan-master-state',
    abstract: true,
    // A frame for the three screens named below it. The page of an abstract row needs a slot in
    // which the page of its child can appear, which is why the tests replace such a page by
    // `EmptyFrame` and not by an empty page.
    load: (): LoadedPage =>
      import('../screens/floor-plans/floorplan-master-state/floorplan-master-state').then(
        (m) => m.FloorplanMasterStateController,
      ),
  },
  'app.floorplan-master-state.calibrate-floor-plan': {
    url: '/calibrate-floor-plan/:venueId/:floorplanId/:previousView',
    keep: false,
    // The names after a colon in the url are params as well. This row needs no `params` of its
    // own, since all it takes is in the path.
    load: (): LoadedPage =>
      import('../screens/floor-plans/calibrate-floor-plan/calibrate-floor-plan').then(
        (m) => m.CalibrateFloorPlanController,
      ),
  },
  'app.floorplan-master-state.add-floorplan': {
    url: '/add-floorplan/:id/:apId',
    keep: false,
    load: (): LoadedPage =>
      import('../screens/floor-plans/add-floorplan/add-floorplan').then((m) => m.AddFloorplanController),
  },
  'app.floorplan-master-state.add-ap-to-floorplan': {
    url: '/add-ap-to-floorplan/:venueId/:apId/:floorplanId',
    keep: false,
    load: (): LoadedPage =>
      import('../screens/floor-plans/add-ap-to-floorplan/add-ap-to-floorplan').then(
        (m) => m.AddApToFloorplanController,
      ),
  },
  'app.floorplan-viewer': {
    url: '/floorplan-viewer/:name/:apId',
    params: { isVertical: true, isEditMode: false },
    keep: false,
    wayBack: 'leftOut',
    // Despite the subject this is no child of `app.floorplan-master-state`: the name has no such
    // part, so the page is placed straight in the frame of `app`. Whether it is vertical or being
    // edited is not in the url, which holds just the name and the access point.
    load: (): LoadedPage =>
      import('../screens/floor-plans/floorplan-viewer/floorplan-viewer').then((m) => m.FloorplanViewerController),
  },
  'app.venueDetails': {
    url: '/venue/:id',
    params: { totalOfClients: optional<number>() },
    keep: false,
    load: (): LoadedPage =>
      import('../screens/venues/venue-details/venue-details').then((m) => m.VenueDetailsController),
  },
  'app.venuesList': {
    url: '/venues/:areFiltered?numOfFiltersApplied',
    params: { filters: optional<string>() },
    // Here `areFiltered` is in the path and `numOfFiltersApplied` in the query. The lists of
    // events, access points and clients have the two the other way round, so a url or a row copied
    // between them must have both swapped.
    load: (): LoadedPage => import('../screens/venues/venues-list/venues-list').then((m) => m.VenuesListController),
  },
  'app.networkDetails': {
    url: '/network/:id',
    keep: false,
    load: (): LoadedPage =>
      import('../screens/networks/network-details/network-details').then((m) => m.NetworkDetailsController),
  },
  'app.networks-ap': {
    url: '/networks-ap/:apId',
    keep: false,
    load: (): LoadedPage => import('../screens/networks/networks-ap/networks-ap').then((m) => m.NetworksApController),
  },
  'app.networksList': {
    url: '/networks/:apGroupId?type',
    params: { type: oneOf<'apGroup'>() },
    keep: false,
    // `type` is named twice on purpose: the query of the url gives it a place, and `params`
    // narrows it to the one word `apGroup`. The narrowing exists for the compiler alone, because a
    // type argument is gone at run time and `oneOf` is called without values to compare with.
    load: (): LoadedPage =>
      import('../screens/networks/networks-list/networks-list').then((m) => m.NetworksListController),
  },
  'app.event-list': {
    url: '/event-list/:type/:id/:numOfFiltersApplied?areFiltered',
    params: {
      type: oneOf<ListOfEvents['type']>(),
      totalOfEvents: optional<number>(),
      venueId: optional<string>(),
      filters: optional<string>(),
    },
    keep: false,
    // The kinds of list are taken from `ListOfEvents` and not repeated here, so a new kind is
    // added in the rules and reaches this row by itself. The total, the venue and the filters
    // travel beside the url and may be absent.
    load: (): LoadedPage => import('../screens/events/event-list/event-list').then((m) => m.EventListController),
  },
  'app.event-details': {
    url: '/event-details',
    params: { event: optional<LoggedEvent>() },
    // The event is handed over whole and the url has no id, so the url alone does not tell which
    // event is meant. The param is optional, so the page has to reckon with getting none.
    load: (): LoadedPage =>
      import('../screens/events/event-details/event-details').then((m) => m.EventDetailsController),
  },
  'app.add-guest': {
    url: '/add-guest',
    abstract: true,
    keep: false,
    header: 'flow',
    // The header is given once on the frame, and the two steps below name none. A child without a
    // `header` shows that of its parent, as the tests expect of `app.add-network.summary`.
    load: (): LoadedPage => import('../screens/guests/add-guest/add-guest').then((m) => m.AddGuestController),
  },
  'app.add-guest.name-and-info': {
    url: '/name-and-info',
    params: { fromRightMenu: optional<boolean>() },
    load: (): LoadedPage =>
      import('../screens/guests/add-guest/name-and-info').then((m) => m.AddGuestNameAndInfoController),
  },
  'app.add-guest.more-info': {
    url: '/more-info',
    load: (): LoadedPage => import('../screens/guests/add-guest/more-info').then((m) => m.AddGuestMoreInfoController),
  },
  'app.show-alarm': {
    url: '/show-alarm/:apId/:venueId',
    header: 'alarms',
    // On this header the bar keeps search and the popover menu but drops the button for alarms,
    // since the alarms are what is already shown.
    load: (): LoadedPage => import('../screens/home/show-alarm/show-alarm').then((m) => m.AlarmListController),
  },
  'app.ap-details': {
    url: '/ap-details/:id',
    keep: false,
    load: (): LoadedPage => import('../screens/aps/ap-details/ap-details').then((m) => m.ApDetailsController),
  },
  'app.session-history-list': {
    url: '/session-history-list/:clientId',
    load: (): LoadedPage =>
      import('../screens/clients/session-history-list/session-history-list').then(
        (m) => m.SessionHistoryListController,
      ),
  },
  'app.aps-list': {
    url: '/aps-list/:id/:type/:numOfFiltersApplied?areFiltered',
    params: {
      type: oneOf<ListOfAps>(),
      shouldShowApGroup: optional<boolean>(),
      apGroupId: optional<string>(),
      filters: optional<string>(),
      totalOfAps: optional<number>(),
    },
    keep: false,
    // `ListOfAps` decides which values `type` can have. Four more params travel outside the url,
    // all optional, so a caller that knows just the list and its id can still open the screen.
    load: (): LoadedPage => import('../screens/aps/aps-list/aps-list').then((m) => m.ApsListController),
  },
  'app.advertisedNetworkListOfVenue': {
    url: '/advertised-network-list-of-venue/:venueId',
    keep: false,
    load: (): LoadedPage =>
      import('../screens/networks/advertised-network-list-of-venue/advertised-network-list-of-venue').then(
        (m) => m.AdvertisedNetworkListOfVenueController,
      ),
  },
  'app.network-scheduler': {
    url: '/network-scheduler',
    params: { networkId: optional<string>(), venueId: optional<string>() },
    abstract: true,
    keep: false,
    // The network and the venue belong to the frame, while the selection of a day adds `day` and
    // `index` in its own url. The steps therefore share one pair of ids, and neither of them
    // declares it again.
    load: (): LoadedPage =>
      import('../screens/networks/schedule/network-scheduler').then((m) => m.NetworkSchedulerController),
  },
  'app.network-scheduler.scheduler-selection': {
    url: '/scheduler-selection',
    load: (): LoadedPage =>
      import('../screens/networks/schedule/scheduler-selection').then((m) => m.NetworkSchedulerSelectionController),
  },
  'app.network-scheduler.scheduler-selection-day': {
    url: '/scheduler-selection-day/:day/:index',
    keep: false,
    load: (): LoadedPage =>
      import('../screens/networks/schedule/scheduler-selection-day').then(
        (m) => m.NetworkSchedulerSelectionDayController,
      ),
  },
  'app.venuesListOfAdvertisedNetwork': {
    url: '/venues-list-of-advertised-network/:networkId',
    keep: false,
    load: (): LoadedPage =>
      import('../screens/networks/venues-list-of-advertised-network/venues-list-of-advertised-network').then(
        (m) => m.VenuesListOfAdvertisedNetworkController,
      ),
  },
  'app.add-access-point': {
    url: '/add-access-point',
    params: { isEditMode: optional<boolean>(), apId: optional<string>() },
    abstract: true,
    header: 'flow',
    // `flow` gives the steps both BACK and CLOSE unless a step says otherwise. Two of them do so
    // in different ways: the details by `wayBack` and the success by a `header` of its own.
    load: (): LoadedPage =>
      import('../screens/aps/add-access-point/add-access-points').then((m) => m.AddAccessPointsController),
  },
  'app.add-access-point.details': {
    url: '/details/:venueId',
    keep: false,
    wayBack: 'closed',
    // `closed` takes BACK away, so that CLOSE is the one button left in the bar, even when the
    // screen was opened from a list.
    load: (): LoadedPage =>
      import('../screens/aps/add-access-point/details').then((m) => m.AddAccessPointDetailsController),
  },
  'app.add-access-point.manual-entering': {
    url: '/manual-entering/:id',
    keep: false,
    wayBack: 'closedAfterClosed',
    load: (): LoadedPage =>
      import('../screens/aps/add-access-point/manual-entering').then((m) => m.AddAccessPointManualEnteringController),
  },
  'app.add-access-point.edit-failed-ap': {
    url: '/edit-failed-ap/apId',
    keep: false,
    load: (): LoadedPage =>
      import('../screens/aps/add-access-point/edit-failed-ap').then((m) => m.AddAccessPointEditFailedApController),
  },
  'app.add-access-point.venue-list': {
    url: '/venue-list',
    params: { fromRightMenu: optional<boolean>() },
    keep: false,
    load: (): LoadedPage =>
      import('../screens/aps/add-access-point/venue-list').then((m) => m.VenueListToAddAccessPointController),
  },
  'app.add-access-point.success': {
    url: '/success/:apId/:venueId',
    keep: false,
    header: 'title',
    // The `title` header replaces the `flow` of the parent, which leaves BACK alone in the bar.
    // Without it the step would show CLOSE as well.
    load: (): LoadedPage =>
      import('../screens/aps/add-access-point/success').then((m) => m.AddAccessPointSuccessController),
  },
  'app.list-floorplans': {
    url: '/list-floorplans/:venueId/:apId',
    keep: false,
    load: (): LoadedPage =>
      import('../screens/floor-plans/list-floorplans/list-floorplans').then((m) => m.ListFloorplansController),
  },
  'app.settings': {
    url: '/settings',
    load: (): LoadedPage => import('../screens/account/settings/settings').then((m) => m.SettingsController),
  },
  'app.helpAndAbout': {
    url: '/helpAndAbout',
    load: (): LoadedPage =>
      import('../screens/account/help-and-about/help-and-about').then((m) => m.HelpAndAboutController),
  },
  'app.client-list': {
    url: '/client-list/:type/:id/:numOfFiltersApplied?areFiltered',
    params: {
      /** Whose clients; empty for those of the tenant. */
      type: oneOf<'' | 'ap' | 'venue'>(),
      totalOfClients: optional<number>(),
      filters: optional<string>(),
    },
    keep: false,
    load: (): LoadedPage => import('../screens/clients/client-list/client-list').then((m) => m.ClientListController),
  },
  'app.client-details': {
    url: '/client-details/:clientId/:clientName',
    params: { isHistoricalClient: false },
    keep: false,
    load: (): LoadedPage =>
      import('../screens/clients/client-details/client-details').then((m) => m.ClientDetailsController),
  },
  'app.add-network': {
    url: '/add-network',
    params: { isEditMode: optional<boolean>(), id: optional<string>(), type: optional<string>() },
    abstract: true,
    keep: false,
    header: 'wizard',
    wayBack: 'tab',
    // The frame of the wizard. Its `wizard` header puts BACK and CLOSE on the steps that name no
    // other, and CLOSE leaves the wizard as a whole: opened from the dashboard, the summary closes
    // to the dashboard with nothing left to go back to. A step can hold that up through
    // `canTransit` of the transition service.
    load: (): LoadedPage => import('../screens/add-network/add-network').then((m) => m.AddNetworkController),
  },
  'app.add-network.captive-portal-type-guest-login': { url: '/captive-portal-type-guest-login', load: guestLogin },
  'app.add-network.social-login-selection': {
    url: '/social-login-selection',
    wayBack: 'fromTab',
    load: (): LoadedPage =>
      import('../screens/add-network/social-login-selection/social-login-selection').then(
        (m) => m.SocialLoginSelectionController,
      ),
  },
  'app.add-network.add-network-preview': {
    url: '/add-network-preview',
    load: (): LoadedPage =>
      import('../screens/add-network/add-network-preview/add-network-preview').then(
        (m) => m.AddNetworkPreviewController,
      ),
  },
  'app.add-network.choose-name-type': {
    url: '/choose-name-type',
    params: { fromRightMenu: optional<boolean>() },
    keep: false,
    load: (): LoadedPage =>
      import('../screens/add-network/choose-name-type/choose-name-type').then(
        (m) => m.AddNetworkChooseNameTypeController,
      ),
  },
  'app.add-network.captive-portal-type-selection': {
    url: '/captive-portal-type-selection',
    keep: false,
    load: (): LoadedPage =>
      import('../screens/add-network/captive-portal-type-selection/captive-portal-type-selection').then(
        (m) => m.AddNetworkCaptivePortalTypeSelectionController,
      ),
  },
  'app.add-network.network-private-guest-type-customize-captive-portal': {
    url: '/network-private-guest-type-customize-captive-portal',
    load: (): LoadedPage =>
      import('../screens/add-network/customize-captive-portal/customize-captive-portal').then(
        (m) => m.AddNetworkPrivateGuestTypeCustomizeCaptivePortalController,
      ),
  },
  'app.add-network.terms-and-conditions': {
    url: '/network-private-guest-type-terms-and-conditions',
    header: 'title',
    wayBack: 'fromTab',
    // The url differs from the name of the screen, so neither can be derived from the other. The
    // class is not the one of `app.terms-and-conditions` either: this page is a step of the
    // wizard. Its `title` header leaves it BACK without the CLOSE of the other steps.
    load: (): LoadedPage =>
      import('../screens/add-network/terms-and-conditions/terms-and-conditions').then(
        (m) => m.NetworkPrivateGuestTypeTermsAndConditionsController,
      ),
  },
  'app.add-network.private-guest-type-url-redirect': { url: '/private-guest-type-url-redirect', load: guestLogin },
  'app.add-network.remote-aaa-type': {
    url: '/remote-aaa-type',
    load: (): LoadedPage =>
      import('../screens/add-network/remote-aaa-type/remote-aaa-type').then((m) => m.AddNetworkRemoteAAATypeController),
  },
  'app.add-network.preshared-type': {
    url: '/preshared-type',
    load: (): LoadedPage =>
      import('../screens/add-network/preshared-type/preshared-type').then((m) => m.AddNetworkPresharedTypeController),
  },
  'app.add-network.select-venues': {
    url: '/select-venues',
    // The choice of a venue's APs hands the venue back.
    params: { activateParam: optional<string>() },
    keep: false,
    load: (): LoadedPage =>
      import('../screens/add-network/select-venues/select-venues').then((m) => m.AddNetworkSelectVenuesController),
  },
  'app.add-network.advanced_settings': {
    url: '/advanced_settings',
    keep: false,
    load: (): LoadedPage =>
      import('../screens/add-network/advanced-settings/advanced-settings').then(
        (m) => m.AddNetworkAdvancedSettingsController,
      ),
  },
  'app.add-network.lte-type': {
    url: '/lte-type',
    load: (): LoadedPage =>
      import('../screens/add-network/lte-type/lte-type').then((m) => m.AddNetworkLteTypeController),
  },
  'app.add-network.captive-portal-guest-self-sign-up': { url: '/captive-portal-guest-self-sign-up', load: guestLogin },
  'app.add-network.summary': {
    url: '/summary',
    load: (): LoadedPage => import('../screens/add-network/summary/summary').then((m) => m.AddNetworkSummaryController),
  },
  'app.search': {
    url: '/search',
    params: { shouldShowApsList: optional<boolean>(), backToSearch: false },
    header: 'search',
    // The search field is part of the header and not of this page. The header passes what is typed
    // to the `searchController` of the current view, so the page gets the text through that object
    // and not through params.
    load: (): LoadedPage => import('../screens/search/search').then((m) => m.SearchController),
  },
  'app.customer-support': {
    url: '/customer-support',
    load: (): LoadedPage =>
      import('../screens/account/customer-support/customer-support').then((m) => m.CustomerSupportController),
  },
  'app.administration': {
    url: '/administration',
    load: (): LoadedPage =>
      import('../screens/account/administration/administration').then((m) => m.AdministrationController),
  },
  'app.recover-me': {
    url: '/recover-me/:apId',
    keep: false,
    load: (): LoadedPage => import('../screens/aps/recover-me/recover-me').then((m) => m.RecoverMeController),
  },
  'app.about': {
    url: '/about',
    load: (): LoadedPage => import('../screens/account/about/about').then((m) => m.AboutController),
  },
  'app.privacy-policy': {
    url: '/privacy-policy',
    // The same class serves the consent screens further down, where it has another parent and so
    // another frame. It must work in both places, also where no header of the app surrounds it.
    load: (): LoadedPage => import('../screens/account/legal/privacy-policy').then((m) => m.PrivacyPolicyController),
  },
  'app.terms-and-conditions': {
    url: '/terms-and-conditions',
    // Shared with the consent screens in the same way as the privacy policy.
    load: (): LoadedPage =>
      import('../screens/account/legal/terms-and-conditions').then((m) => m.TermsAndConditionsController),
  },
  'app.sort-and-filter': {
    url: '/sort-and-filter/:type/:from?id',
    params: { type: oneOf<FilteredKind>() },
    header: 'filters',
    wayBack: 'leftOut',
    // One page filters all the kinds in `FilteredKind`, and `type` tells it which. The header
    // offers the reset while the page's `sortAndFilterController` counts at least one applied
    // filter. Opened as the first screen it shows MENU where BACK would stand.
    load: (): LoadedPage => import('../screens/sort-and-filter/sort-and-filter').then((m) => m.SortAndFilterController),
  },
  'app.add-network.manage-ap-group': {
    url: '/manage-ap-group',
    params: { network: optional<string>(), venue: optional<string>(), isFromNetworkList: false },
    abstract: true,
    header: 'partOfWizard',
    wayBack: 'fromTab',
    // A wizard part that can also be entered from outside, and the header follows from where it
    // was opened. From a list the bar has BACK, search, alarms and the popover menu; from a step
    // of the wizard it has BACK and CLOSE. The network and the venue are typed as strings, unlike
    // the event of `app.event-details`, which is passed as an object.
    load: (): LoadedPage =>
      import('../screens/add-network/manage-ap-group/manage-ap-group').then((m) => m.ManageApGroupController),
  },
  'app.add-network.manage-ap-group.ap-groups-selection': {
    url: '/ap-groups-selection',
    load: (): LoadedPage =>
      import('../screens/add-network/manage-ap-group/ap-groups-selection').then((m) => m.ApGroupsSelectionController),
  },
  'app.add-network.manage-ap-group.ap-group-options': {
    url: '/ap-group-options',
    params: { apGroup: optional<string>() },
    keep: false,
    // When the wizard has led here through the selection of groups, CLOSE skips that selection and
    // returns to the step that opened it, for example the summary.
    load: (): LoadedPage =>
      import('../screens/add-network/manage-ap-group/ap-group-options').then((m) => m.ApGroupOptionsController),
  },
  'app.apGroupDetails': {
    url: '/ap-group/:id',
    keep: false,
    load: (): LoadedPage =>
      import('../screens/aps/ap-group-details/ap-group-details').then((m) => m.ApGroupDetailsController),
  },
  'app.feedback': {
    url: '/feedback',
    keep: false,
    header: 'form',
    // CLOSE returns to the screen from which the form was opened, also when that is the partner's
    // home.
    load: (): LoadedPage => import('../screens/account/feedback/feedback').then((m) => m.FeedbackController),
  },
  'app.add-dpsk-user': {
    url: '/add-dpsk-user',
    keep: false,
    header: 'flow',
    // A flow of a single page: it has the `flow` header on the row itself, because no frame stands
    // above it to give one.
    load: (): LoadedPage =>
      import('../screens/guests/add-dpsk-user/add-dpsk-user').then((m) => m.AddDpskUserController),
  },
  'privacy-policy-and-toc-agreement-master': {
    url: '/privacy-policy-and-toc-agreement-master',
    // This row has children but is not marked `abstract`. `withStandIns` chooses by that flag, so
    // in tests it gets an empty page without a slot, and a test of its children has to give a page
    // for it.
    load: (): LoadedPage =>
      import('../screens/account/consent/privacy-policy-and-toc-agreement-master').then(
        (m) => m.PrivacyPolicyAndTocAgreementMasterController,
      ),
  },
  'privacy-policy-and-toc-agreement-master.privacy-policy-and-toc-agreement': {
    url: '/privacy-policy-and-toc-agreement',
    load: (): LoadedPage =>
      import('../screens/account/consent/privacy-policy-and-toc-agreement').then(
        (m) => m.PrivacyPolicyAndTocAgreementController,
      ),
  },
  'privacy-policy-and-toc-agreement-master.privacy-policy': {
    url: '/privacy-policy',
    // The last part of the url equals that of `app.privacy-policy`. The names and the urls of the
    // parents keep the two apart, so a bare `/privacy-policy` does not identify a screen.
    load: (): LoadedPage => import('../screens/account/legal/privacy-policy').then((m) => m.PrivacyPolicyController),
  },
  'privacy-policy-and-toc-agreement-master.terms-and-conditions': {
    url: '/terms-and-conditions',
    load: (): LoadedPage =>
      import('../screens/account/legal/terms-and-conditions').then((m) => m.TermsAndConditionsController),
  },
} as const satisfies ScreenTable;

/**
 * Adds the rows to the `Screens` interface of the navigation module by declaration merging, so
 * that module needs no import of this table. `as const` above keeps names and urls as literal
 * types, and `satisfies` checks the shape without widening them to `ScreenTable`; with a plain
 * annotation the individual names would be lost. The interface is empty because all its members
 * come from `ScreensOf`.
 */
declare module '../navigation/screen' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface Screens extends ScreensOf<typeof screens> {}
}
