/** Shared words, the app frame, home, search, channels and work pages. */
export const browsing = {
  'common.dismissNotice': '{message}. Close',
  'common.undo': 'Undo',
  'common.cancel': 'Cancel',
  'common.retry': 'Try again',
  'common.close': 'Close',
  'common.signIn': 'Sign in',
  'common.home': 'Home',
  'common.notNow': 'Not now',
  'common.browseStories': 'Browse stories',
  'common.done': 'Done',
  'common.viewAll': 'View all',

  'loadState.couldNotLoad': "Couldn't load this",

  'session.refresh': 'Refresh session',

  'header.back': 'Back',
  'header.search': 'Search stories, channels, keywords',
  /**
   * The header shows these two texts at the start, so they are in the part of the catalog that loads first.
   */
  'coins.openWallet': 'My coins and top up',
  'notificationInbox.notifications': 'Notifications',

  'appShell.mobileNavCollection': 'Collection',

  'appTabs.home': 'Home',
  'appTabs.shorts': 'Shorts',

  'consumerDialog.closeSheet': 'Close dialog',

  'kitSelect.search': 'Search',
  'kitSelect.clearSearch': 'Clear search',
  'kitSelect.noResults': 'No matches',
  'kitSelect.results': '{count, plural, one {{count} result} other {{count} results}}',

  'rail.previous': 'Previous',
  'rail.next': 'Next',

  'counts.followers': '{count, plural, one {{count} follower} other {{count} followers}}',
  'counts.comments': '{count, plural, one {{count} comment} other {{count} comments}}',
  'counts.commentsShort': '{count, plural, one {{count} comment} other {{count} comments}}',
  'counts.series': '{count} series',

  'duration.hours': '{count, plural, one {{count} hour} other {{count} hours}}',
  'duration.minutes': '{count, plural, one {{count} minute} other {{count} minutes}}',
  'duration.seconds': '{count, plural, one {{count} second} other {{count} seconds}}',
  'duration.pair': '{first} {second}',

  'language.en': 'English',
  'language.ko': 'Korean',
  'language.ja': 'Japanese',
  'language.zh-Hant': 'Traditional Chinese',
  'language.zh-Hans': 'Simplified Chinese',
  'language.pt': 'Portuguese',
  'language.es': 'Spanish',

  'keyword.eastAsian': 'East Asian historical',

  'errors.channelCommentBlocked': 'You can’t post comments or replies in this channel.',
  'errors.creatorTermsRequired':
    'To create a channel, agree to the latest creator terms. Update the app or reload the page, then try again.',
  'errors.paidContentLocked':
    "A published paid episode can't be deleted or given another video, because paid videos must stay as the Korea Media Rating Board rated them. Reload to restore it.",
  'errors.studioTeamDeleteRequired':
    "Your account can't be deleted while you own a team workspace in Vorda Ombrix. Delete the team workspace first, then try again.",
  'errors.studioBankTransferOpen':
    "Your account can't be deleted while a bank transfer top-up in Vorda Ombrix is waiting for your deposit or being checked. Wait until the check is done or cancel the request, then try again.",
  'errors.workTitleLocked':
    "This work passed review, so its title can't change. Keep the original title and save again.",
  'errors.workRegionUnavailable': "This series isn't available in Korea.",
  'errors.rewardAccountIneligible':
    "This account can't receive this reward. Rewards go to one account per person.",

  'footer.navigation': 'Footer navigation',
  'footer.about': 'About',
  'footer.helpCenter': 'Help center',
  'footer.support': 'Support',
  'footer.privacy': 'Privacy policy',
  'footer.terms': 'Terms of service',
  'footer.creatorTerms': 'Creator terms',
  'footer.companyDetails': 'Zanto company details',

  'legal.termsSummary':
    'The Terms cover accounts, Coins, episode rentals and purchases, creator uploads and rights, prohibited conduct, deletion and dispute rules.',

  'notFound.title': 'Page not found.',

  'versionGateCopy.aNewVersionOfVorda': 'A new version of VORDA is out',
  'versionGateCopy.updateFromTheStoreFor': 'Update from the store for the latest fixes and features.',
  'versionGateCopy.pleaseUpdateVorda': 'Please update VORDA',
  'versionGateCopy.thisVersionIsNoLonger':
    'This version is no longer supported. Update from the store to keep watching. Your coins and library stay with your account.',
  'versionGateCopy.update': 'Update',
  'versionGateCopy.later': 'Later',
  'versionGateCopy.contactSupport': 'Contact support',

  'home.enterAccessCode': 'Enter access code',
  'home.noKeywordStories': 'No stories with these keywords yet.',
  'home.emptyTitle': 'New stories are on the way.',
  'home.clearFilters': 'Clear filters',
  'home.myChannel': 'My channel',
  'home.sectionsLabel': 'Home sections',
  'home.seriesHeading': 'Series',

  'homeHero.playError': 'Couldn’t open episode 1. Tap the button to try again.',
  'homeHero.watchEpisodeOne': 'Watch episode 1',
  'homeHero.watchEpisodeOneStory': 'Watch episode 1 of {title}',
  'homeHero.continue': 'Continue watching',
  'homeHero.continueStory': 'Continue watching {title}',
  'homeHero.viewSeriesStory': 'View the series {title}',
  'homeHero.featuredStory': 'Featured stories: {title}',
  'homeHero.browseHint': 'Swipe up or down to change the story; double-tap to open it.',

  'homeShelves.shortsHook': 'Swipe until one hooks you, then start at episode 1',
  'homeShelves.adultsOnly': 'Adults only',

  'discovery.search': 'Search',
  'discovery.moreStories': 'More stories',
  'discovery.searchTitles': 'Search titles',

  'seriesSort.label': 'Sort',
  'seriesSort.popular': 'Popular',
  'seriesSort.newest': 'Newest',
  'seriesSort.upcoming': 'Coming soon',
  'seriesSort.nothingScheduled': 'Nothing scheduled yet.',

  'searchScreen.label': 'Search titles',
  'searchScreen.placeholder': 'Search titles or #keywords',
  'searchScreen.findByKeyword': 'Find by keyword',
  'searchScreen.channels': 'Channels',
  'searchScreen.seeAllFor': 'See all results for “{query}” →',
  'searchScreen.browseAll': 'Browse all stories →',

  'channels.changed': 'The channel list changed. Refresh to check the latest channels.',
  'channels.refresh': 'Refresh channels',
  'channels.more': 'More channels',
  'channels.progress': 'Showing {shown} of {total} channels',
  'channels.end': 'All channels shown',
  'channels.loading': 'Loading channels…',
  'channels.loadFailed': 'Couldn’t load more channels. Your list is still here.',
  'channels.retry': 'Retry channels',
  'channels.searchAll': 'Search channels',
  'channels.sortFollowers': 'Most followers',
  'channels.sortNewest': 'Newest channels',
  'channels.sortLabel': 'Sort channels',
  'channels.searchPlaceholder': 'Channel name or @handle',
  'channels.clearSearch': 'Clear search',
  'channels.allTitle': 'All channels · {total}',
  'channels.newsTitle': 'New episodes from channels you follow',
  'channels.noResults': 'No channels found',
  'channels.searchHint': 'Try another name or @handle.',
  'channels.back': 'Back',

  'accessTag.paid': 'Paid',
  'accessTag.comingSoon': 'Coming soon',
  'accessTag.distributionPending': 'Distribution pending',
  'accessTag.unavailable': 'Unavailable',

  'work.synopsisMore': 'More',
  'work.synopsisTitle': 'Synopsis',
  'work.resumeEpisode': 'Resume {episode}',
  'work.watchAgain': 'Watch again',
  'work.youtubeDetails': 'YouTube viewing details',
  'work.resumePercent': 'Resume {percent}%',

  'workCreator.noPurchaseOptionIsAvailable': "This episode can't be watched right now",
  'workCreator.watchTrailer': 'Watch trailer',
  'workCreator.watchEpisode': 'Watch {episode}',

  'workDetail.mainTrailer': 'Main trailer',
  'workDetail.watchShorts': 'Watch shorts',
  'workDetail.all': 'All',
  'workDetail.episodeTotalOne': '{n} episode',
  'workDetail.episodeTotal': '{n} episodes',
  'workDetail.episodes': 'Episodes',
  'workDetail.specials': 'Specials',

  'workPage.loading': 'Loading',
} as const
