import type { browsing as english } from '../en/browsing'

/** Shared words, the app frame, home, search, channels and work pages. */
export const browsing = {
  'common.dismissNotice': '{message} 닫기',
  'common.undo': '되돌리기',
  'common.cancel': '취소',
  'common.retry': '다시 시도',
  'common.close': '닫기',
  'common.signIn': '로그인',
  'common.home': '홈',
  'common.notNow': '나중에',
  'common.browseStories': '작품 둘러보기',
  'common.done': '완료',
  'common.viewAll': '전체 보기',

  'loadState.couldNotLoad': '불러오지 못했어요',

  'session.refresh': '로그인 상태 새로고침',

  'header.back': '뒤로',
  'header.search': '작품, 채널, 키워드 검색',
  /**
   * The header shows these two texts at the start, so they are in the part of the catalog that loads first.
   */
  'coins.openWallet': '내 코인과 충전',
  'notificationInbox.notifications': '알림',

  'appShell.mobileNavCollection': '보관함',

  'appTabs.home': '홈',
  'appTabs.shorts': 'Shorts',

  'consumerDialog.closeSheet': '창 닫기',

  'kitSelect.search': '검색',
  'kitSelect.clearSearch': '검색어 지우기',
  'kitSelect.noResults': '검색 결과가 없어요',
  'kitSelect.results': '결과 {count}개',

  'rail.previous': '이전',
  'rail.next': '다음',

  'counts.followers': '팔로워 {count}명',
  'counts.comments': '댓글 {count}개',
  'counts.commentsShort': '댓글 {count}',
  'counts.series': '작품 {count}개',

  'duration.hours': '{count}시간',
  'duration.minutes': '{count}분',
  'duration.seconds': '{count}초',
  'duration.pair': '{first} {second}',

  'language.en': '영어',
  'language.ko': '한국어',
  'language.ja': '일본어',
  'language.zh-Hant': '중국어 번체',
  'language.zh-Hans': '중국어 간체',
  'language.pt': '포르투갈어',
  'language.es': '스페인어',

  'keyword.eastAsian': '동양풍',

  'errors.channelCommentBlocked': '이 채널에는 댓글이나 답글을 쓸 수 없어요.',
  'errors.creatorTermsRequired':
    '채널을 만들려면 최신 크리에이터 약관에 동의해 주세요. 앱을 업데이트하거나 페이지를 새로고침한 뒤 다시 시도해 주세요.',
  'errors.paidContentLocked':
    '공개된 유료 에피소드는 삭제하거나 영상을 바꿀 수 없어요. 유료 영상은 영상물등급위원회에서 등급을 받은 그대로여야 해요. 새로고침하면 원래대로 돌아와요.',
  'errors.studioTeamDeleteRequired':
    'Vorda Ombrix에서 팀 워크스페이스를 소유하고 있으면 계정을 삭제할 수 없어요. 팀 워크스페이스를 먼저 삭제한 뒤 다시 시도해 주세요.',
  'errors.studioBankTransferOpen':
    'Vorda Ombrix의 계좌 이체 충전이 입금을 기다리거나 확인 중이라 계정을 삭제할 수 없어요. 확인이 끝나거나 요청을 취소한 뒤 다시 시도해 주세요.',
  'errors.workTitleLocked': '검토를 통과한 작품은 제목을 바꿀 수 없어요. 원래 제목으로 다시 저장해 주세요.',
  'errors.workRegionUnavailable': '한국에서는 볼 수 없는 작품이에요.',
  'errors.rewardAccountIneligible':
    '이 계정으로는 이 보상을 받을 수 없어요. 보상은 한 사람당 한 계정에만 드려요.',

  'footer.navigation': '하단 메뉴',
  'footer.about': '서비스 소개',
  'footer.helpCenter': '도움말 센터',
  'footer.support': '고객 지원',
  'footer.privacy': '개인정보처리방침',
  'footer.terms': '이용약관',
  'footer.creatorTerms': '크리에이터 약관',
  'footer.companyDetails': 'Zanto 사업자 정보',

  'legal.termsSummary':
    '이용약관은 계정, 코인, 에피소드 대여와 구매, 크리에이터의 업로드와 권리, 금지 행위, 삭제와 분쟁에 관한 규정을 담고 있어요.',

  'notFound.title': '페이지를 찾을 수 없어요.',

  'versionGateCopy.aNewVersionOfVorda': '새로운 VORDA가 나왔어요',
  'versionGateCopy.updateFromTheStoreFor': '스토어에서 업데이트하고 더 좋아진 최신 버전을 만나 보세요.',
  'versionGateCopy.pleaseUpdateVorda': 'VORDA를 업데이트해 주세요',
  'versionGateCopy.thisVersionIsNoLonger':
    '이 버전은 더 이상 지원되지 않아요. 스토어에서 업데이트하면 계속 볼 수 있어요. 코인과 보관함은 계정에 그대로 있어요.',
  'versionGateCopy.update': '업데이트',
  'versionGateCopy.later': '나중에',
  'versionGateCopy.contactSupport': '고객 지원에 문의',

  'home.enterAccessCode': '접속 코드 입력',
  'home.noKeywordStories': '이 키워드의 작품은 아직 없어요.',
  'home.emptyTitle': '새로운 이야기를 준비하고 있어요.',
  'home.clearFilters': '필터 지우기',
  'home.myChannel': '내 채널',
  'home.sectionsLabel': '홈 메뉴',
  'home.seriesHeading': '작품',

  'homeHero.playError': '1화를 열지 못했어요. 버튼을 눌러 다시 시도해 주세요.',
  'homeHero.watchEpisodeOne': '1화 보기',
  'homeHero.watchEpisodeOneStory': '{title} 1화 보기',
  'homeHero.continue': '이어보기',
  'homeHero.continueStory': '{title} 이어보기',
  'homeHero.viewSeriesStory': '{title} 작품 보기',
  'homeHero.featuredStory': '추천 작품: {title}',
  'homeHero.browseHint': '위아래로 쓸어 넘기면 작품이 바뀌고, 두 번 탭하면 열려요.',

  'homeShelves.shortsHook': '넘기다 꽂히면, 바로 1화부터',
  'homeShelves.adultsOnly': '성인 전용',

  'discovery.search': '검색',
  'discovery.moreStories': '작품 더보기',
  'discovery.searchTitles': '작품 제목 검색',

  'seriesSort.label': '정렬',
  'seriesSort.popular': '인기순',
  'seriesSort.newest': '최신순',
  'seriesSort.upcoming': '공개 예정',
  'seriesSort.nothingScheduled': '아직 공개 예정인 작품이 없어요.',

  'searchScreen.label': '작품 제목 검색',
  'searchScreen.placeholder': '작품 제목이나 #키워드 검색',
  'searchScreen.findByKeyword': '키워드로 찾기',
  'searchScreen.channels': '채널',
  'searchScreen.seeAllFor': '“{query}” 검색 결과 전체 보기 →',
  'searchScreen.browseAll': '전체 작품 둘러보기 →',

  'channels.changed': '채널 목록이 바뀌었어요. 새로고침해서 최신 채널을 확인해 보세요.',
  'channels.refresh': '채널 새로고침',
  'channels.more': '채널 더보기',
  'channels.progress': '채널 {total}개 중 {shown}개',
  'channels.end': '모든 채널을 불러왔어요',
  'channels.loading': '채널 불러오는 중…',
  'channels.loadFailed': '채널을 더 불러오지 못했어요. 보던 목록은 그대로 있어요.',
  'channels.retry': '채널 다시 불러오기',
  'channels.searchAll': '채널 검색',
  'channels.sortFollowers': '팔로워순',
  'channels.sortNewest': '최신순',
  'channels.sortLabel': '채널 정렬',
  'channels.searchPlaceholder': '채널 이름 또는 @핸들',
  'channels.clearSearch': '검색어 지우기',
  'channels.allTitle': '전체 채널 · {total}',
  'channels.newsTitle': '팔로우한 채널의 새 에피소드',
  'channels.noResults': '채널을 찾지 못했어요',
  'channels.searchHint': '다른 이름이나 @핸들로 찾아보세요.',
  'channels.back': '뒤로',

  'accessTag.paid': '유료',
  'accessTag.comingSoon': '공개 예정',
  'accessTag.distributionPending': '유통 방식 미정',
  'accessTag.unavailable': '이용 불가',

  'work.synopsisMore': '더보기',
  'work.synopsisTitle': '줄거리',
  'work.resumeEpisode': '{episode} 이어보기',
  'work.watchAgain': '다시 보기',
  'work.youtubeDetails': 'YouTube 시청 안내',
  'work.resumePercent': '이어보기 {percent}%',

  'workCreator.noPurchaseOptionIsAvailable': '지금은 이 에피소드를 볼 수 없어요',
  'workCreator.watchTrailer': '예고편 보기',
  'workCreator.watchEpisode': '{episode} 보기',

  'workDetail.mainTrailer': '메인 예고편',
  'workDetail.watchShorts': 'Shorts 보기',
  'workDetail.all': '전체',
  'workDetail.episodeTotalOne': '전 {n}화',
  'workDetail.episodeTotal': '전 {n}화',
  'workDetail.episodes': '에피소드',
  'workDetail.specials': '스페셜',

  'workPage.loading': '불러오는 중',
} as const satisfies Record<keyof typeof english, string>
